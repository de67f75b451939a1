#include "data/records/CConfigEnemyWeaponExplodable.h"
DESCRIBE(CConfigEnemyWeaponExplodable, CConfigEnemyWeapon)
    FIELDS(explosionId, radius, cameraShakeRadius, cameraShakeForce, cameraShakeDuration)
END
