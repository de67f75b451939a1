#pragma once
#include "platform/maths/Maths.h"

// A component that can let pointers pass through its object and everything below it.
class RayFilter {
public:
    virtual ~RayFilter() = default;
    virtual bool TakesPointer(Vec2 screenPoint) = 0; // false: the pointer passes through
};
