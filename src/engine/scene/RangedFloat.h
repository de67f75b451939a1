#pragma once
#include "platform/core/Describe.h"

// A range to draw from.
struct RangedFloat {
    DESCRIBED(RangedFloat)
    float minValue = 0;
    float maxValue = 0;

    float Value() const; // a new one at every read; both ends can come
};
