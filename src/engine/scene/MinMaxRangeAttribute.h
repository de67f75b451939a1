#pragma once
#include "platform/core/Describe.h"

// ATTRIBUTES(MinMaxRangeAttribute("delay", 0, 10)): holds what authors write in this field between both ends.
constexpr FieldAttribute MinMaxRangeAttribute(const char* field, float Min, float Max) {
    return {field, FieldAttribute::Range, Min, Max};
}
