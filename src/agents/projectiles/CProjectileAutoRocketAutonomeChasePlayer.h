#pragma once
#include "agents/projectiles/CProjectileAutoRocketAutonomeBase.h"

// Homes in on the hero while it sees him.
class CProjectileAutoRocketAutonomeChasePlayer final : public CProjectileAutoRocketAutonomeBase {
    DESCRIBED(CProjectileAutoRocketAutonomeChasePlayer)

public:
    bool UpdateProjectile(float deltaTime, float time) override;

private:
    float rotationSpeed = 0.7f; // authored
};
