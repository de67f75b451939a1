/*
 * Extends the normal explosion with flames and a sound of its own.
 */
#pragma once
#include "agents/explosions/CExplosion.h"

// A flare that bursts into four flames.
class CExplosionFlareGun final : public CExplosion {
    DESCRIBED(CExplosionFlareGun)

public:
    // The default is repeated because C++ takes default arguments from the static type of the
    // call.
    void Explode(Vec3 newPosition, Vec3 normal, CAgent* shooter, float newDamage, float radius, float impactForce,
                 float cameraShakeRadius, float shakeForce, float shakeDuration, LayerMask collisionLayerMask,
                 bool playSound = true) override;

protected:
    void PlaySound() override;
};
