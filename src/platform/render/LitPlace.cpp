/*
 * Maintains the list of lit places and finds the one whose area is closest to the point that a
 * camera looks at.
 */
#include "platform/render/LitPlace.h"
#include "platform/render/Camera.h"
#include "platform/render/RenderWorld.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"

// Without this, the list would keep a pointer to a destroyed place.
LitPlace::~LitPlace() { Leave(); }

void LitPlace::Enter() { RenderWorld::LitPlaces().Add(*this); }
void LitPlace::Leave() { RenderWorld::LitPlaces().Remove(*this); }

const LitPlace* LitPlace::Of(const Camera& camera) {
    constexpr float nearBy = 40; // largest distance from its area
    const Transform& eye = camera.GetTransform();
    Vec3 from = eye.Position(), direction = eye.Forward();
    const LitPlace* nearest = nullptr;
    float leastDistance = nearBy * nearBy;
    for (const LitPlace* candidate : RenderWorld::LitPlaces()) {
        if (!candidate->Self().IsAlive())
            continue;
        // Point at which the camera's line of sight meets the floor.
        float fall = candidate->Floor() - from.y;
        // Dividing by a tiny direction.y would throw the point far away, so a nearly level view,
        // or one that leads away from the floor, takes the point 10 units ahead.
        Vec3 focus =
            from + direction * (direction.y * fall > 0 && std::abs(direction.y) > 0.05f ? fall / direction.y : 10);
        Rect area = candidate->Area();
        // Clamping gives the nearest point of the area: with x from 0 to 8 and a focus at x 11 it
        // is 8, so 3 away. Inside the area the distance is 0.
        Vec2 inside{std::clamp(focus.x, area.x, area.Right()), std::clamp(focus.z, area.y, area.Top())};
        float distance = SqrLength(inside - Vec2{focus.x, focus.z});
        if (distance < leastDistance) {
            nearest = candidate;
            leastDistance = distance;
        }
    }
    return nearest;
}
