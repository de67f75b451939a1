#pragma once
#include "platform/maths/Maths.h"

// A component that may let pointers through to what lies behind its object and everything below it.
class RayFilter {
public:
    virtual ~RayFilter() = default;
    virtual bool TakesPointer(Vec2 screenPoint) = 0; // no: the pointer goes through
};
