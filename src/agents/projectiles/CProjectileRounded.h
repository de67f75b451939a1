#pragma once
#include "agents/projectiles/CProjectileEnemy.h"

// Flies in a circle.
class CProjectileRounded final : public CProjectileEnemy {
    DESCRIBED(CProjectileRounded)

public:
    bool UpdateProjectile(float deltaTime, float time) override;

private:
    float turningSpeed = 5; // authored: degrees a second
};
