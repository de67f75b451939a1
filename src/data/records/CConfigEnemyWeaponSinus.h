/*
 * Adds the shape of a wave to an enemy weapon; CConfigEnemyWeapon::OnBuild accepts this class only
 * with the projectile type Sin.
 */
#pragma once
#include "data/records/CConfigEnemyWeapon.h"
#include "engine/scene/RangedFloat.h"

// Flies in a sine wave.
class CConfigEnemyWeaponSinus final : public CConfigEnemyWeapon {
    DESCRIBED(CConfigEnemyWeaponSinus)

public:
    float amplitude = 1;
    float frequention = 1;
    RangedFloat amplitudeMultiplicator{1, 1};
};
