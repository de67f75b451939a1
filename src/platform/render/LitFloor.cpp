/*
 * Floors put themselves on a shared list with Enter and Leave, and Of searches that list for the
 * one nearest to where a camera looks.
 */
#include "platform/render/LitFloor.h"
#include "platform/render/Camera.h"
#include "platform/render/RenderWorld.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"

LitFloor::~LitFloor() { Leave(); }

void LitFloor::Enter() { RenderWorld::LitFloors().Add(*this); }
void LitFloor::Leave() { RenderWorld::LitFloors().Remove(*this); }

const LitFloor* LitFloor::Of(const Camera& camera) {
    constexpr float nearBy = 40; // largest distance from its area
    const Transform& eye = camera.GetTransform();
    Vec3 from = eye.Position(), direction = eye.Forward();
    const LitFloor* nearest = nullptr;
    // Distances are compared squared, so the limit is 1600. An area 40 or more away isn't chosen,
    // and on a tie the earlier floor stays.
    float leastDistance = nearBy * nearBy;
    for (const LitFloor* candidate : RenderWorld::LitFloors()) {
        if (!candidate->Self().IsAlive())
            continue;
        // Point at which the camera's line of sight meets the floor.
        float fall = candidate->Floor() - from.y;
        // The view meets the floor if it slopes towards it: from height 10 with direction.y -0.5
        // and a floor at 0, that is -10 / -0.5 = 20 units ahead.
        Vec3 focus =
            from + direction * (direction.y * fall > 0 && std::abs(direction.y) > 0.05f ? fall / direction.y : 10);
        Rect area = candidate->Area();
        Vec2 inside{std::clamp(focus.x, area.x, area.Right()), std::clamp(focus.z, area.y, area.Top())};
        float distance = SqrLength(inside - Vec2{focus.x, focus.z});
        if (distance < leastDistance) {
            nearest = candidate;
            leastDistance = distance;
        }
    }
    return nearest;
}
