#include "battle/rooms/kit/CRoomFight.h"

DESCRIBE(CRoomFight, Record)
    FIELDS(number, chapter, rounds, arenaEvent, feet, guns, roots)
END
