#include "data/records/CConfigEnemyWeaponBase.h"
DESCRIBE(CConfigEnemyWeaponBase, Record)
    FIELDS(id, projectile, projectileType, staticGeometryCollisionMask, damageGeometryCollisionMask, fireSpread,
           projectileSpeed, projectileMaxTravelDistance, force)
END
