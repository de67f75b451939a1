#pragma once
#include "agents/projectiles/CProjectileBase.h"

// A burst of flame that stands before its shooter for a moment and hurts the hero in it.
class CProjectileFlame final : public CProjectileBase {
    DESCRIBED(CProjectileFlame)

public:
    void InitWithDir(const SShot& shot) override;
    bool UpdateProjectile(float deltaTime, float time) override;

private:
    void TryHitPlayer();

    // authored
    float projectileWidth = 2; // to each side
    float projectileDuration = 0.4f;
    float projectileDamageDuration = 0.4f;
    float projectileDamageStartTime = 0.2f;
    float projectileLenght = 10;

    float startTime = 0;
};
