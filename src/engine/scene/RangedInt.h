#pragma once
#include "platform/core/Describe.h"

// A range for random integers.
struct RangedInt {
    DESCRIBED(RangedInt)
    int MinValue = 0;
    int MaxValue = 0;

    int Value() const; // a new random value at each call; less than MaxValue, unless both are equal
    bool Contains(int value) const { return MinValue <= value && value <= MaxValue; } // both ends included
};
