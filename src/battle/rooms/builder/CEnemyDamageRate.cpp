/*
 * Makes an enemy's id and its two damage rates authorable.
 */
#include "battle/rooms/builder/CEnemyDamageRate.h"
#include "data/ids/EAiId.h"

DESCRIBE(CEnemyDamageRate, Record)
    FIELDS(id, standing, dodging)
END
