#pragma once
#include "ai/bosses/IDamageZone.h"
#include "engine/CExtendedBehaviour.h"

class Renderer;

// A ring of lightning that grows across the floor and hits the hero once, unless he is in its gap.
class CBossDamageCircle final : public CExtendedBehaviour, public IDamageZone {
    DESCRIBED(CBossDamageCircle)

public:
    void Init(Vec3 position, Vec3 leftBottomCorner, Vec3 rightTopCorner, float newScaleSpeed, float newRotationSpeed,
              Vec3 forwardDir, float newDestroyTime, float newDamage);
    void DestroySelf(); // fades out and no longer damages
    bool WillHurt(Vec3 position, float seconds) const override;

protected:
    void OnUpdate() override;

private:
    void Draw(); // draws the ring as wide as it damages
    Routine FadeOut();

    // authored
    Ref<Transform> circleTrans;
    Ref<Transform> leftBoundsDir, rightBoundsDir; // their forward vectors are the sides of the gap
    std::vector<Ref<Renderer>> circleRenderers;

    float scaleSpeed = 0, rotationSpeed = 0; // growth of the diameter, in units per second; degrees per second
    float destroyTime = 0;                   // level time
    float damage = 0;
    bool didHitPlayer = false;
    bool isDestroying = false;
};
