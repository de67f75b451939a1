#include "platform/render/Ribbon.h"
#include "platform/render/SoftColors.h"

Ribbon::Ribbon(DrawList& list, size_t points, const Vec3& center, const Material* material, const ValueBlock* values)
    : corners(list.AddQuads(points - 1, center, material, values)), eye(list.View().eye), points(points) {}

void Ribbon::Add(const Vec3& point, float newWidth, const Color& newColor) {
    Color32 now = Premultiplied(newColor);
    if (count > 0) {
        Vec3 across = Normalized(Cross(point - lastPoint, isFlat ? Vec3{0, 1, 0} : eye - point));
        if (count == 1 || SqrLength(lastSide) == 0)
            lastSide = across;
        auto quad = corners.subspan((count - 1) * 4, 4);
        float from = 2 * static_cast<float>(count - 1) / static_cast<float>(points - 1) - 1;
        float to = 2 * static_cast<float>(count) / static_cast<float>(points - 1) - 1;
        quad[0] = {lastPoint - lastSide * (width / 2), {from, -1}, color, 0};
        quad[1] = {lastPoint + lastSide * (width / 2), {from, 1}, color, 0};
        quad[2] = {point + across * (newWidth / 2), {to, 1}, now, 0};
        quad[3] = {point - across * (newWidth / 2), {to, -1}, now, 0};
        lastSide = across;
    }
    lastPoint = point;
    width = newWidth;
    color = now;
    count++;
}
