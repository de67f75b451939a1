#pragma once
#include "agents/projectiles/CProjectileKinetic.h"

// A thrown projectile: flies in an arc and lands on its target at any speed.
class CProjectileBalistics : public CProjectileKinetic {
    DESCRIBED(CProjectileBalistics)

public:
    void InitWithTargetPos(const SShot& shot) override;
    bool UpdateProjectile(float deltaTime, float time) override;
    bool CastShadow() const override { return true; }

    // Start velocity of a throw, as a multiple of the projectile's speed.
    static Vec3 GetThrowVector(float angle, Vec3 origin, Vec3 target, float speed);
    static Vec3 GetThrowVector(Vec3 origin, Vec3 target, float timeToTarget);

protected:
    static constexpr float throwAngle = 40;
};
