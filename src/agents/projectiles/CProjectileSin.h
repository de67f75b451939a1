#pragma once
#include "agents/projectiles/CProjectileEnemy.h"

// Swings from side to side on its way.
class CProjectileSin final : public CProjectileEnemy {
    DESCRIBED(CProjectileSin)

public:
    void InitWithDir(const SShot& shot) override;
    bool UpdateProjectile(float deltaTime, float time) override;
    void SetSinAmplytude(float newAmplytude, float newFrequention);

private:
    float startTime = 0;
    float amplytude = 0, frequention = 0;
};
