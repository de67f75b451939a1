#pragma once
#include "agents/explosions/CExplosion.h"

// A jet of fire that breaks out of the ground after a delay.
class CExplosionFirejet final : public CExplosion {
    DESCRIBED(CExplosionFirejet)

public:
    // Appears immediately and hits after the delay. The caller has to start the routine.
    Routine ExplodeFirejet(Vec3 position, Vec3 normal, Ref<CAgent> shooter, float newDamage, float radius,
                           float impactForce, float cameraShakeRadius, float shakeForce, float shakeDuration,
                           LayerMask collisionLayerMask, float delay);

protected:
    void PlaySound() override {}
};
