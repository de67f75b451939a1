/*
 * Reports both weapons of the pair.
 */
#include "ai/states/CEnemyStateRangedAttackDoubleWithDifferentGuns.h"
#include "data/ids/EEnemyWeapon.h"

DESCRIBE(CEnemyStateRangedAttackDoubleWithDifferentGuns, CEnemyStateRangedAttackDouble)
    FIELDS(secondWeapon)
END

void CEnemyStateRangedAttackDoubleWithDifferentGuns::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    // This replaces the inherited list, so the first weapon has to be named here as well.
    weapons.insert(weapons.end(), {weapon, secondWeapon});
}
