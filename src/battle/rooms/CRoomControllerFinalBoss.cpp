/*
 * Describes the final boss room, which adds no fields to its base.
 */
#include "battle/rooms/CRoomControllerFinalBoss.h"

DESCRIBE(CRoomControllerFinalBoss, CRoomControllerBoss)
END
