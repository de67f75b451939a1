#pragma once
#include "agents/projectiles/CProjectileAutoRocketAutonomeBase.h"

// Turns after the hero as long as it sees him.
class CProjectileAutoRocketAutonomeChasePlayer final : public CProjectileAutoRocketAutonomeBase {
    DESCRIBED(CProjectileAutoRocketAutonomeChasePlayer)

public:
    bool UpdateProjectile(float deltaTime, float time) override;

private:
    float rotationSpeed = 0.7f; // authored
};
