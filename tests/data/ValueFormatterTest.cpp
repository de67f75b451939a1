/*
 * Checks the texts shown for stats and times, and the shape of generated names. Both formatter
 * tests run a list of inputs with their exact expected text.
 */
#include "data/CNameGenerator.h"
#include "data/CValueFormatter.h"
#include "platform/text/Text.h"
#include <gtest/gtest.h>

TEST(ValueFormatter, ShowsStatsAndTimes) {
    using Kind = CValueFormatter::EValueType;
    // A minus sign is written with or without plus, and zero counts as positive. Health is rounded
    // with ties going to the even number: 2.5 gives 2, but 3.5 gives 4.
    struct {
        Kind kind;
        float value;
        bool plus;
        const char* text;
    } values[] = {
        {Kind::Percentage, 0.125f, true, "+12.5%"}, {Kind::Percentage, 0.5f, false, "50%"},
        {Kind::Percentage, -0.05f, true, "-5%"},    {Kind::Percentage, 0, true, "+0%"},
        {Kind::TimeInSecs, 2.5f, false, "2.5s"},    {Kind::Health, 2.5f, false, "2"},
        {Kind::Health, 3.5f, false, "4"},           {Kind::None, 1.25f, false, "1.25"},
    };
    for (auto& one : values)
        EXPECT_EQ(CValueFormatter::GetValue(one.kind, one.value, one.plus), one.text);
    // Hours appear when asked for or from 3600 on. 90061 is 86400 + 3600 + 60 + 1, and the last
    // second is dropped.
    struct {
        int seconds;
        bool hours;
        const char* text;
    } times[] = {{59, false, "00:59"},
                 {59, true, "00:00:59"},
                 {3600, false, "01:00:00"},
                 {86400, false, "1d 0h 0m"},
                 {90061, false, "1d 1h 1m"}};
    for (auto& one : times)
        EXPECT_EQ(CValueFormatter::FormatTime(one.seconds, one.hours), one.text);
}

TEST(NameGenerator, NamesAreShortAndEndWithANumber) {
    for (int i = 0; i < 100; i++) {
        std::string name = CNameGenerator::GetName();
        EXPECT_LE(Length(name), 24);
        // The last three characters must form a number.
        EXPECT_TRUE(ParseInt(name.substr(name.size() - 3))) << name;
    }
}
