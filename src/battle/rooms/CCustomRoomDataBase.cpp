/*
 * Keeps the room passed to Init(), so that derived classes can reach it.
 */
#include "battle/rooms/CCustomRoomDataBase.h"
#include "battle/rooms/CRoomControllerBase.h"

DESCRIBE(CCustomRoomDataBase, CExtendedBehaviour)
    FIELDS(dataType)
END

void CCustomRoomDataBase::Init(CRoomControllerBase& room) { roomController = &room; }
