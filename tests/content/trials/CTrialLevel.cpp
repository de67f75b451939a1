/*
 * Registers the level type with its authored field, the type of its rooms.
 */
#include "tests/content/trials/CTrialLevel.h"
#include "battle/rooms/CMeshBaker.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "battle/rooms/CRoomTilingEnviroment.h"

DESCRIBE(CTrialLevel, CLevelController)
    FIELDS(type)
END
