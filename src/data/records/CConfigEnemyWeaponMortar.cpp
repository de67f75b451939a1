/*
 * Adds the marker's delay and duration to the explodable weapon's fields.
 */
#include "data/records/CConfigEnemyWeaponMortar.h"
DESCRIBE(CConfigEnemyWeaponMortar, CConfigEnemyWeaponExplodable)
    FIELDS(markerDisplayDelay, markerDisplayDuration)
END
