/*
 * Adds the numbers of the wave to the enemy weapon's fields.
 */
#include "data/records/CConfigEnemyWeaponSinus.h"
DESCRIBE(CConfigEnemyWeaponSinus, CConfigEnemyWeapon)
    FIELDS(amplitude, frequention, amplitudeMultiplicator)
END
