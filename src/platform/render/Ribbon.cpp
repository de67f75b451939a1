/*
 * Turns a sequence of points into connected quads in a DrawList. The constructor reserves the
 * quads, and each Add after the first fills one and moves the end of the one before it, so that
 * they share an edge.
 */
#include "platform/render/Ribbon.h"
#include "platform/render/SoftColors.h"

// Needs at least two points, and no more calls of Add than announced.
Ribbon::Ribbon(DrawList& list, size_t points, const Vec3& center, const Material* material, const ValueBlock* values)
    : corners(list.AddQuads(points - 1, center, material, values)), eye(list.View().eye), points(points) {}

// Direction from the middle to the edge where two segments meet; longer than 1, so that both keep their width.
static Vec3 JointSide(const Vec3& a, const Vec3& b) {
    const Vec3 sum = a + b;
    // Straight on, the sum has length 2 and the result 1; at a right angle it is 1.41. The lower
    // bound of 1 limits sharp turns to 2.
    return sum * (2 / std::max(SqrLength(sum), 1.0f));
}

void Ribbon::Add(const Vec3& point, float newWidth, const Color& newColor) {
    Color32 now = Premultiplied(newColor);
    if (count > 0) {
        Vec3 across = Normalized(Cross(point - lastPoint, isFlat ? Vec3{0, 1, 0} : eye - point));
        if (SqrLength(across) == 0) // the same point again
            across = lastSide;
        if (count == 1 || SqrLength(lastSide) == 0)
            lastSide = across;
        if (Dot(across, lastSide) < 0) // or the strip would be twisted where it turns back
            across = -across;
        const Vec3 edge = JointSide(lastSide, across) * (width / 2);
        auto quad = corners.subspan((count - 1) * 4, 4);
        // Runs from -1 to 1 along the strip: with 5 points, the second is at -0.5.
        float from = 2 * static_cast<float>(count - 1) / static_cast<float>(points - 1) - 1;
        float to = 2 * static_cast<float>(count) / static_cast<float>(points - 1) - 1;
        quad[0] = {lastPoint - edge, {from, -1}, color, 0};
        quad[1] = {lastPoint + edge, {from, 1}, color, 0};
        quad[2] = {point + across * (newWidth / 2), {to, 1}, now, 0};
        quad[3] = {point - across * (newWidth / 2), {to, -1}, now, 0};
        if (count > 1) {
            auto previous = corners.subspan((count - 2) * 4, 4);
            // Closes the gap on the outside of the bend.
            previous[2].position = quad[1].position;
            previous[3].position = quad[0].position;
        }
        lastSide = across;
    }
    lastPoint = point;
    width = newWidth;
    color = now;
    count++;
}
