#pragma once
#include "data/ids/EProjectileId.h"
#include "data/ids/EProjectileType.h"
#include "platform/content/Record.h"
#include "platform/maths/Maths.h"

enum class EEnemyWeapon : int32_t;

// A weapon of an enemy or a companion.
class CConfigEnemyWeaponBase : public Record {
    DESCRIBED(CConfigEnemyWeaponBase)

public:
    EEnemyWeapon id = {};
    EProjectileId projectile = EProjectileId::None;
    EProjectileType projectileType = EProjectileType::Kinetic;
    LayerMask staticGeometryCollisionMask; // layers that stop the projectile
    LayerMask damageGeometryCollisionMask; // layers that it damages
    float fireSpread = 0;
    float projectileSpeed = 0;
    float projectileMaxTravelDistance = 300;
    float force = 0;
};
