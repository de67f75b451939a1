#pragma once
#include "platform/maths/Maths.h"

// A rectangle whose corners are cut at 45 degrees.
struct CutBox {
    Rect area;
    float lower = 0; // the cut of both lower corners
    float upper = 0;

    // The same shape, smaller by this much on all sides.
    CutBox Inside(float inset) const;
    // How far outside a point lies; negative inside.
    float Distance(Vec2 point) const;
    // The same, from the upper edge and the upper cuts alone.
    float DistanceFromAbove(Vec2 point) const;
};
