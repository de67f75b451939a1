#pragma once
#include "agents/projectiles/CProjectileBase.h"

// A burst of flame in front of its shooter. It hurts the hero for a moment.
class CProjectileFlame final : public CProjectileBase {
    DESCRIBED(CProjectileFlame)

public:
    void InitWithDir(const SShot& shot) override;
    bool UpdateProjectile(float deltaTime, float time) override;

private:
    void TryHitPlayer();

    // authored
    float projectileWidth = 2; // half of the width
    float projectileDuration = 0.4f;
    float projectileDamageDuration = 0.4f;
    float projectileDamageStartTime = 0.2f;
    float projectileLenght = 10;

    float startTime = 0;
};
