#pragma once
#include "data/ids/EProjectileId.h"
#include "data/ids/EProjectileType.h"
#include "platform/content/Record.h"
#include "platform/maths/Maths.h"

enum class EEnemyWeapon : int32_t;

// What an enemy or a companion attacks with.
class CConfigEnemyWeaponBase : public Record {
    DESCRIBED(CConfigEnemyWeaponBase)

public:
    EEnemyWeapon id = {};
    EProjectileId projectile = EProjectileId::None;
    EProjectileType projectileType = EProjectileType::Kinetic;
    LayerMask staticGeometryCollisionMask; // stops the shot
    LayerMask damageGeometryCollisionMask; // is hurt by it
    float fireSpread = 0;
    float projectileSpeed = 0;
    float projectileMaxTravelDistance = 300;
    float force = 0;
};
