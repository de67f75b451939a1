#pragma once
#include "agents/projectiles/CProjectileKinetic.h"

// Turns to the one it was fired at.
class CProjectileAutoRocket final : public CProjectileKinetic {
    DESCRIBED(CProjectileAutoRocket)

public:
    void InitWithTarget(const SShot& shot);
    bool UpdateProjectile(float deltaTime, float time) override;

private:
    Ref<CAgent> target;
};
