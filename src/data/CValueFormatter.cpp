/*
 * Turns stats and times into menu text: GetValue rounds or scales by kind, and FormatTime picks a
 * layout by length.
 */
#include "data/CValueFormatter.h"
#include "platform/core/Errors.h"
#include "platform/maths/Maths.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"

std::string CValueFormatter::GetValue(EValueType type, float inputValue, bool showPlusSign) {
    switch (type) {
    case EValueType::None:
        return ToText(inputValue);
    case EValueType::TimeInSecs:
        return ToText(RoundHalfEven(static_cast<double>(inputValue), 2)) + "s";
    case EValueType::Percentage:
        // Takes a fraction: 0.125 gives "12.5%", or "+12.5%" with showPlusSign.
        return ToText(inputValue * 100, showPlusSign ? "+0.##;-0.##" : "0.##") + "%";
    case EValueType::Health:
        return ToText(RoundHalfEven(inputValue));
    }
    throw OutOfRange("pType", "no such kind of value");
}

std::string CValueFormatter::FormatTime(int64_t time, bool alwaysIncludeHours) {
    // Days aren't wrapped, the other parts are: 90061 seconds split into 1, 1, 1 and 1 and show as
    // "1d 1h 1m", with the seconds dropped.
    int64_t days = time / 86400, hours = time / 3600 % 24, minutes = time / 60 % 60, seconds = time % 60;
    if (days >= 1)
        return Format("{0}d {1}h {2}m", days, hours, minutes);
    if (hours == 0 && !alwaysIncludeHours)
        return Format("{0:D2}:{1:D2}", minutes, seconds);
    return Format("{0:D2}:{1:D2}:{2:D2}", hours, minutes, seconds);
}
