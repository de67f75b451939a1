#include "data/CValueFormatter.h"
#include "platform/core/Errors.h"
#include "platform/maths/Maths.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"

std::string CValueFormatter::GetValue(EValueType pType, float pInputValue, bool showPlusSign) {
    switch (pType) {
    case EValueType::None:
        return ToText(pInputValue);
    case EValueType::TimeInSecs:
        return ToText(RoundHalfEven(static_cast<double>(pInputValue), 2)) + "s";
    case EValueType::Percentage:
        return ToText(pInputValue * 100, showPlusSign ? "+0.##;-0.##" : "0.##") + "%";
    case EValueType::Health:
        return ToText(RoundHalfEven(pInputValue));
    }
    throw OutOfRange("pType", "no such kind of value");
}

std::string CValueFormatter::FormatTime(int64_t pTime, bool pAlwaysIncludeHours) {
    int64_t days = pTime / 86400, hours = pTime / 3600 % 24, minutes = pTime / 60 % 60, seconds = pTime % 60;
    if (days >= 1)
        return Format("{0}d {1}h {2}m", days, hours, minutes);
    if (hours == 0 && !pAlwaysIncludeHours)
        return Format("{0:D2}:{1:D2}", minutes, seconds);
    return Format("{0:D2}:{1:D2}:{2:D2}", hours, minutes, seconds);
}
