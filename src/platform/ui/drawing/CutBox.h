#pragma once
#include "platform/maths/Maths.h"

// A rectangle whose corners are cut off at 45 degrees.
struct CutBox {
    Rect area;
    float lower = 0; // size of the cut at both lower corners
    float upper = 0;

    // The same shape, smaller by `inset` on all sides.
    CutBox Inside(float inset) const;
    // Signed distance of a point: negative inside.
    float Distance(Vec2 point) const;
    // The same for the upper edge and the upper corners only.
    float DistanceFromAbove(Vec2 point) const;
};
