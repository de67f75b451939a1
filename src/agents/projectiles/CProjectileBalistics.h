#pragma once
#include "agents/projectiles/CProjectileKinetic.h"

// Something thrown: flies in an arc and lands at its target whatever its speed.
class CProjectileBalistics : public CProjectileKinetic {
    DESCRIBED(CProjectileBalistics)

public:
    void InitWithTargetPos(const SShot& shot) override;
    bool UpdateProjectile(float deltaTime, float time) override;
    bool CastShadow() const override { return true; }

    // The velocity of a throw, in units per unit of speed.
    static Vec3 GetThrowVector(float angle, Vec3 origin, Vec3 target, float speed);
    static Vec3 GetThrowVector(Vec3 origin, Vec3 target, float timeToTarget);

protected:
    static constexpr float throwAngle = 40;
};
