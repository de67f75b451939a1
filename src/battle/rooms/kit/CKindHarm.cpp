/*
 * Lists the fields of a damage record, whose two shares FightMeasure averages.
 */
#include "battle/rooms/kit/CKindHarm.h"
#include "data/ids/EAiId.h"

DESCRIBE(CKindHarm, Record)
    FIELDS(id, stands, aside)
END
