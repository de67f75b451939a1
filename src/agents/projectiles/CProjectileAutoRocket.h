#pragma once
#include "agents/projectiles/CProjectileKinetic.h"

// A rocket that homes in on its target and explodes at the first hit.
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
