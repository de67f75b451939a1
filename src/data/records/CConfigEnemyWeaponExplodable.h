/*
 * An enemy weapon with an explosion and a camera shake, the base of the mortar; the shake is 0
 * unless it is set.
 */
#pragma once
#include "data/ids/EExplosionId.h"
#include "data/records/CConfigEnemyWeapon.h"

class CConfigEnemyWeaponExplodable : public CConfigEnemyWeapon {
    DESCRIBED(CConfigEnemyWeaponExplodable)

public:
    EExplosionId explosionId = EExplosionId::None;
    float radius = 1;
    float cameraShakeRadius = 0;
    float cameraShakeForce = 0;
    float cameraShakeDuration = 0;
};
