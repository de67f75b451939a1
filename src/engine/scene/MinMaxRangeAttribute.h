#pragma once
#include "platform/core/Describe.h"

// ATTRIBUTES(MinMaxRangeAttribute("delay", 0, 10)): limits the authored value to this range.
constexpr FieldAttribute MinMaxRangeAttribute(const char* field, float Min, float Max) {
    return {field, FieldAttribute::Range, Min, Max};
}
