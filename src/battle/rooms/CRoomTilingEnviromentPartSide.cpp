#include "battle/rooms/CRoomTilingEnviromentPartSide.h"

DESCRIBE(CRoomTilingEnviromentPartSide, CRoomTilingEnviromentPartBase)
    FIELDS(length)
END
