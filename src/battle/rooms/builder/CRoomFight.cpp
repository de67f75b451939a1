/*
 * Lists the fields of a fight that its record describes.
 */
#include "battle/rooms/builder/CRoomFight.h"
#include "data/ids/EAiId.h"
#include "data/ids/EChapterId.h"

DESCRIBE(CRoomFight, Record)
    FIELDS(number, chapter, rounds, arenaEvent, onlyInEvents, walkers, shooters, immobile)
END
