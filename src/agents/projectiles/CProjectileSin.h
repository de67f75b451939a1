/*
 * Declares a projectile whose path depends on its launch time and on a wave that is set
 * separately.
 */
#pragma once
#include "agents/projectiles/CProjectileEnemy.h"

// Flies in a sine wave.
class CProjectileSin final : public CProjectileEnemy {
    DESCRIBED(CProjectileSin)

public:
    void InitWithDir(const SShot& shot) override;
    void SetSinAmplytude(float newAmplitude, float newFrequency);

protected:
    Vec3 GetTargetMovePos(float deltaTime) override;
    // A hit doesn't end the flight.
    bool ContinuesAfterHit() const override { return true; }

private:
    float startTime = 0;
    // Sideways reach in units, and radians a second; zero in either gives a straight line.
    float amplytude = 0, frequention = 0;
};
