#pragma once
#include "platform/core/Describe.h"

// A range of whole numbers to draw from.
struct RangedInt {
    DESCRIBED(RangedInt)
    int MinValue = 0;
    int MaxValue = 0;

    int Value() const; // a new one at every read; MaxValue never comes, unless both are equal
    bool Contains(int value) const { return MinValue <= value && value <= MaxValue; } // both ends included
};
