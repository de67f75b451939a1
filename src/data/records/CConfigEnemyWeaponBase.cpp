/*
 * Lists the fields that enemy weapon records inherit; none is marked as needed here.
 */
#include "data/records/CConfigEnemyWeaponBase.h"
#include "data/ids/EEnemyWeapon.h"
DESCRIBE(CConfigEnemyWeaponBase, Record)
    FIELDS(id, projectile, projectileType, staticGeometryCollisionMask, damageGeometryCollisionMask, fireSpread,
           projectileSpeed, projectileMaxTravelDistance, force)
END
