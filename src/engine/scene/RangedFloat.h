#pragma once
#include "platform/core/Describe.h"

// A range for random values.
struct RangedFloat {
    DESCRIBED(RangedFloat)
    float minValue = 0;
    float maxValue = 0;

    float Value() const; // a new random value at each call, both ends included
};
