#include "platform/render/LitPlace.h"
#include "platform/render/Camera.h"
#include "platform/render/RenderWorld.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"

LitPlace::~LitPlace() { Leave(); }

void LitPlace::Enter() { RenderWorld::LitPlaces().Add(*this); }
void LitPlace::Leave() { RenderWorld::LitPlaces().Remove(*this); }

const LitPlace* LitPlace::Of(const Camera& camera) {
    constexpr float nearBy = 40; // outside of it
    const Transform& eye = camera.GetTransform();
    Vec3 from = eye.Position(), way = eye.Forward();
    const LitPlace* nearest = nullptr;
    float least = nearBy * nearBy;
    for (const LitPlace* one : RenderWorld::LitPlaces()) {
        if (!one->Self().IsAlive())
            continue;
        // Where the line of sight meets the floor.
        float fall = one->Floor() - from.y;
        Vec3 focus = from + way * (way.y * fall > 0 && std::abs(way.y) > 0.05f ? fall / way.y : 10);
        Rect area = one->Area();
        Vec2 inside{std::clamp(focus.x, area.x, area.Right()), std::clamp(focus.z, area.y, area.Top())};
        float distance = SqrLength(inside - Vec2{focus.x, focus.z});
        if (distance < least) {
            nearest = one;
            least = distance;
        }
    }
    return nearest;
}
