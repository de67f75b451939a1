/*
 * Describes the super item's fire, adding one authored field to CMolotov's.
 */
#include "battle/traps/CMolotovSuperItem.h"

DESCRIBE(CMolotovSuperItem, CMolotov)
    FIELDS(minTimeBetweenCollisionDamage)
END
