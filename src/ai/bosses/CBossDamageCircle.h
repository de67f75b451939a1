#pragma once
#include "ai/bosses/IDamageZone.h"
#include "engine/CExtendedBehaviour.h"

class Renderer;

// A ring of lightning that grows through the hall and strikes the hero once, unless it passes him with its gap.
class CBossDamageCircle final : public CExtendedBehaviour, public IDamageZone {
    DESCRIBED(CBossDamageCircle)

public:
    void Init(Vec3 position, Vec3 leftBottomCorner, Vec3 rightTopCorner, float newScaleSpeed, float newRotationSpeed,
              Vec3 forwardDir, float newDestroyTime, float newDamage);
    void DestroySelf(); // fades, and has no sting any more
    bool WillHurt(Vec3 place, float seconds) const override;

protected:
    void OnUpdate() override;

private:
    void Draw(); // as wide as it strikes
    Routine FadeOut();

    // authored
    Ref<Transform> circleTrans;
    Ref<Transform> leftBoundsDir, rightBoundsDir; // they look along the sides of the gap
    std::vector<Ref<Renderer>> circleRenderers;

    float scaleSpeed = 0, rotationSpeed = 0; // of its width; degrees a second
    float destroyTime = 0;                   // level time
    float damage = 0;
    bool didHitPlayer = false;
    bool isDestroying = false;
};
