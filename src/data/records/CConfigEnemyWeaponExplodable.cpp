/*
 * Lists the explosion and camera shake fields; a weapon of this class needs an explosionId.
 */
#include "data/records/CConfigEnemyWeaponExplodable.h"
#include "engine/scene/NeededAttribute.h"

DESCRIBE(CConfigEnemyWeaponExplodable, CConfigEnemyWeapon)
    FIELDS(explosionId, radius, cameraShakeRadius, cameraShakeForce, cameraShakeDuration)
    ATTRIBUTES(NEEDED(explosionId))
END
