/*
 * Lists the fields of a fight, which CRoomKit checks and hands out.
 */
#include "battle/rooms/kit/CRoomFight.h"
#include "data/ids/EAiId.h"

DESCRIBE(CRoomFight, Record)
    FIELDS(number, chapter, rounds, arenaEvent, feet, guns, roots)
END
