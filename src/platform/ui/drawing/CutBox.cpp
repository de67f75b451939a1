/*
 * Computes signed distances to a rectangle with cut corners, as the largest of the distances to
 * its edge lines.
 */
#include "platform/ui/drawing/CutBox.h"

static constexpr float diagonal = 0.70710678f;

CutBox CutBox::Inside(float inset) const {
    // A diagonal edge moves inwards as far as the straight ones, so it gets shorter.
    float shorter = inset * (2 - 1 / diagonal);
    // An inset of 10 shortens the cuts by 10 * (2 - 1.414) = 5.86, so a cut of 20 becomes 14.14.
    return {{area.x + inset, area.y + inset, area.width - 2 * inset, area.height - 2 * inset},
            std::max(0.0f, lower - shorter),
            std::max(0.0f, upper - shorter)};
}

float CutBox::DistanceFromAbove(Vec2 point) const {
    float side = std::max(area.x - point.x, point.x - area.Right());
    float top = point.y - area.Top();
    // At the uncut corner, side and top are 0, so a cut of 10 puts that point 7.07 outside.
    return std::max(top, (side + top + upper) * diagonal);
}

float CutBox::Distance(Vec2 point) const {
    float side = std::max(area.x - point.x, point.x - area.Right());
    float bottom = area.y - point.y;
    return std::max({side, bottom, (side + bottom + lower) * diagonal, DistanceFromAbove(point)});
}
