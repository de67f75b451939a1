/*
 * Hands a line's stored points to a Ribbon when its renderer is collected, moving local points
 * into world space on the way.
 */
#include "platform/render/Line.h"
#include "platform/render/Ribbon.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"

DESCRIBE(Line, Renderer)
    FIELDS(inWorld, isFlat, width, color, points)
END

Vec3 Line::Point(int index) const {
    // The range is checked before the cast, which would turn -1 into a huge index.
    if (index < 0 || index >= Count())
        throw IndexOutOfRange("Invalid index of a line's point");
    return points[static_cast<size_t>(index)];
}

void Line::SetPoint(int index, Vec3 point) {
    if (index < 0 || index >= Count())
        throw IndexOutOfRange("Invalid index of a line's point");
    points[static_cast<size_t>(index)] = point;
}

void Line::Collect(DrawList& list) {
    // One point gives no stretch to draw, and with an empty list points[0] below would be invalid.
    if (points.size() < 2)
        return;
    const Mat4& toWorld = GetTransform().ToWorld();
    Ribbon ribbon(list, points.size(), inWorld ? points[0] : toWorld.Point(points[0]), GetMaterial(), &Values());
    ribbon.isFlat = isFlat;
    for (const Vec3& point : points)
        ribbon.Add(inWorld ? point : toWorld.Point(point), width, color);
}
