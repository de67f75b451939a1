/*
 * Builds a textured quad by turning the corner offsets first and then scaling them, so that the
 * depth correction follows the room and not the turned quad.
 */
#include "battle/view/ShadowQuads.h"

Quad ShadowQuads::Make(Vec3 center, float size, float alpha, float depthScale, const Quat& turn) {
    constexpr std::array<Vec2, 4> coordinates{{{0, 0}, {0, 1}, {1, 1}, {1, 0}}};
    Quad quad;
    for (size_t i = 0; i < quad.size(); ++i) {
        // 0 and 1 become -0.7071 and 0.7071.
        Vec2 side = (coordinates[i] - Vec2{0.5f, 0.5f}) * (2 * corner);
        Vec3 offset = turn * Vec3{side.x, side.y, 0};
        quad[i] = {{center.x + offset.x * size, center.y + offset.y * size * depthScale, offset.z},
                   coordinates[i],
                   {0, 0, 0, alpha}};
    }
    return quad;
}
