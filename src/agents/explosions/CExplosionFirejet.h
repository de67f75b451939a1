#pragma once
#include "agents/explosions/CExplosion.h"

// A jet of fire that breaks out of the ground after a while.
class CExplosionFirejet final : public CExplosion {
    DESCRIBED(CExplosionFirejet)

public:
    // Stands there at once, and strikes after the delay. The caller starts it.
    Routine ExplodeFirejet(Vec3 place, Vec3 normal, Ref<CAgent> shoter, float newDamage, float radius,
                           float impactForce, float cameraShakeRadius, float shakeForce, float shakeDuration,
                           LayerMask collisonLayerMask, float delay);

protected:
    void PlaySound() override {}
};
