#include "battle/rooms/CRoomPoint.h"

DESCRIBE(CRoomPoint, CExtendedBehaviour)
    FIELDS(radius)
END
