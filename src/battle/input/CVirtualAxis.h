#pragma once
#include "platform/maths/Maths.h"

// A direction, as set and clamped to length 1.
class CVirtualAxis {
public:
    Vec2 RawValue() const { return rawValue; }
    Vec2 Value() const { return value; }
    void SetVal(Vec2 newValue) {
        rawValue = newValue;
        float length = Length(newValue);
        value = length > 1 ? newValue / length : newValue;
    }

private:
    Vec2 rawValue, value;
};
