#pragma once
#include "agents/projectiles/CProjectileKinetic.h"

// Turns to the one it was fired at, and bursts on the first whom it meets.
class CProjectileAutoRocket final : public CProjectileKinetic {
    DESCRIBED(CProjectileAutoRocket)

public:
    void InitWithTarget(const SShot& shot);
    bool UpdateProjectile(float deltaTime, float time) override;

protected:
    void OnRicoched(CAgent& next) override;

private:
    Ref<CAgent> target;
};
