/*
 * Checks how numbers, patterns and versions become text and back, and that text functions work on
 * UTF-8 characters instead of bytes. Most tests are tables of inputs, with the expected text or
 * with inputs that must be refused. Refused input gives an empty result when parsing, while a
 * wrong pattern is reported and returned unchanged.
 */
#include "platform/text/Text.h"
#include "platform/text/Format.h"
#include "platform/text/Version.h"
#include "tests/TestWorld.h"
#include <gtest/gtest.h>

TEST(Text, FormatsNumbers) {
    struct {
        Number number;
        // Without a pattern, floats show up to 7 digits and doubles up to 15, then switch to an
        // exponent. Patterns can have sections for positive, negative and zero, chosen after
        // rounding: 0.001 with "+0.##;-0.##;" rounds to zero and gives the empty third section.
        const char *pattern, *shown;
    } cases[] = {
        {0.1f, nullptr, "0.1"},
        {1234567.8f, nullptr, "1234568"},
        {1.5e8f, nullptr, "1.5E+08"},
        {9999999.0f, nullptr, "9999999"},
        {1e7f, nullptr, "1E+07"},
        {0.0001f, nullptr, "0.0001"},
        {-0.000015f, nullptr, "-1.5E-05"},
        {-0.0f, nullptr, "0"},
        {0.1 + 0.2, nullptr, "0.3"},
        {123456789012345.0, nullptr, "123456789012345"},
        {1e15, nullptr, "1E+15"},
        {INT64_MIN, nullptr, "-9223372036854775808"},
        {UINT64_MAX, nullptr, "18446744073709551615"},
        {0.125f, "0.##", "0.13"},
        {2.675f, "0.00", "2.68"}, // stored as 2.6749999, but shown as 2.675
        {-0.5f, "0", "-1"},
        {-0.004f, "0.0", "0.0"},
        {12.0f, "0.##", "12"},
        {12.0f, "0.", "12"},
        {0.5f, "#.##", ".5"},
        {0, "#", ""},
        {7, "00", "07"},
        {1234, "0:00", "12:34"},
        {12.5f, ".0", "12.5"},
        {0.07f, "0%", "7%"},
        {0.0f, "+0.##;-0.##;", ""},
        {0.001f, "+0.##;-0.##;", ""},
        {1.5f, "+0.##;-0.##;", "+1.5"},
        {-1.5f, "+0.##;-0.##;", "-1.5"},
        {-1.5f, "0.#;(0.#)", "(1.5)"},
        {-0.01f, "0.#;(0.#)", "0"},
        {-3, "0;;none", "-3"},
    };
    // A null pattern must not be streamed into the message, so it is replaced by an empty text.
    for (auto& c : cases)
        EXPECT_EQ(c.pattern ? ToText(c.number, c.pattern) : ToText(c.number), c.shown) << (c.pattern ? c.pattern : "");
    EXPECT_EQ(GroupDigits(-1234567), "-1 234 567");
    // The sign and the decimals are not grouped.
    EXPECT_EQ(GroupDigits("+1234.5"), "+1 234.5");
    EXPECT_EQ(GroupDigits(999), "999");
}

ENUM(ETaste, int32_t, Sweet, Sour)

TEST(Text, FormatAcceptsAllTypesAndReportsInvalidPatterns) {
    EXPECT_EQ(Format("{0} / {1:D2}", "a", 5), "a / 05");
    EXPECT_EQ(Format("{1}{0}{1}", std::string("b"), ETaste::Sour), "SourbSour");
    // N0 rounds and groups, 0.25 is rounded away from zero to 0.3, and doubled braces stand for
    // single ones.
    EXPECT_EQ(Format("{0:N0} {1:0.0} {2} {{x}}", 1234567.6, 0.25f, true), "1 234 568 0.3 True {x}");
    // The width counts digits only, so the sign comes on top of the three.
    EXPECT_EQ(Format("{0:D3}", -7), "-007");
    TestWorld world;
    for (const char* wrong : {"{1}", "{0", "}", "{x}", "{0:D2}"}) {
        // The report has to be announced before the call that causes it. "{0:D2}" is wrong here
        // because the argument is a float.
        world.Expect('"' + std::string(wrong) + '"');
        EXPECT_EQ(Format(wrong, 1.5f), wrong);
    }
}

TEST(Text, ParsesOnlyValidNumbersAndVersions) {
    EXPECT_EQ(ParseInt(" +42\n"), 42);
    EXPECT_EQ(ParseFloat("-1.5e2 "), -150.0f);
    // Too small a number becomes zero, but one too large, such as 1e60, is refused.
    EXPECT_EQ(ParseFloat("1e-60"), 0.0f);
    // 2147483648 is one more than the largest 32-bit integer.
    for (const char* wrong : {"", " ", "4x", "1.5", "2147483648", "+-1", "0x10"})
        EXPECT_FALSE(ParseInt(wrong)) << wrong;
    for (const char* wrong : {"", "inf", "nan", "1e60", "1,5", "1.5f", "-"})
        EXPECT_FALSE(ParseFloat(wrong)) << wrong;
    // The parts are compared as numbers: 10 is more than 9, though "10" sorts before "9" as text.
    EXPECT_LT(*Version::Parse("1.9"), *Version::Parse("1.10.0.1"));
    // A missing part counts as 0. Two to four parts are accepted.
    EXPECT_EQ(Version::Parse("1.2"), Version::Parse(" 1.2.0 "));
    for (const char* wrong : {"1", "1.", "1.2.3.4.5", "1.-2", "1. 2", "a.b"})
        EXPECT_FALSE(Version::Parse(wrong)) << wrong;
}

TEST(Text, CountsCharactersNotBytes) {
    // These 8 characters take 14 bytes: é has 2, 漢 has 3 and the emoji 4.
    EXPECT_EQ(Length("héllo 漢😀"), 8);
    EXPECT_EQ(First("漢字かな", 2), "漢字");
    EXPECT_EQ(First("ab", 5), "ab");
    EXPECT_EQ(Upper("istanbul ñandú жук ς"), "ISTANBUL ÑANDÚ ЖУК Σ");
    auto bytes = ToAscii("a漢b");
    EXPECT_EQ(std::string(bytes.begin(), bytes.end()), "a?b");
    // Every byte above 127 becomes its own question mark, even if several belong to one character.
    EXPECT_EQ(FromAscii(std::vector<uint8_t>{'a', 0xe6, 0xbc, 'b'}), "a??b");
    // Bytes that are not valid UTF-8 count as one character each.
    EXPECT_EQ(Length("\xff\xe6"), 2);
}
