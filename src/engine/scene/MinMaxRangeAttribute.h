#pragma once
#include "platform/core/Describe.h"

// MARKS(MinMaxRangeAttribute("delay", 0, 10)): holds what authors write in this field between both ends.
constexpr Mark MinMaxRangeAttribute(const char* field, float Min, float Max) { return {field, Mark::Range, Min, Max}; }
