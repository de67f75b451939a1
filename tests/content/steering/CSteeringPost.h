#pragma once
#include "platform/core/Enum.h"
#include "platform/scene/Component.h"

ENUM(ESteeringPost, int32_t, Shakes = 1, Counts = 2, Aims = 3)

// Reacts when the walker comes near: shakes the camera, shows damage numbers, or aims.
class CSteeringPost final : public Component {
    DESCRIBED(CSteeringPost)

protected:
    void OnUpdate() override;

private:
    void Strike(Vec3 guest);
    void Aim(Vec3 guest, bool isNear);

    // authored
    ESteeringPost kind = ESteeringPost::Shakes;
    Ref<Transform> walker;
    LayerMask walls;

    float nextStrike = 0;
    int line = 0;
};
