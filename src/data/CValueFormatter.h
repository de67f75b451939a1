#pragma once
#include "platform/core/Enum.h"
#include <cstdint>
#include <string>

// Formats stats and times for menus.
class CValueFormatter {
public:
    INNER_ENUM(EValueType, int32_t, None = 0, TimeInSecs = 1, Percentage = 2, Health = 3)

    static std::string GetValue(EValueType type, float inputValue, bool showPlusSign = false);
    static std::string FormatTime(int64_t time, bool alwaysIncludeHours = false); // time in seconds
};
