#pragma once
#include "battle/rooms/CRoomControllerBoss.h"

// The hall of a boss: the way out of it burns.
class CRoomControllerFinalBoss final : public CRoomControllerBoss {
    DESCRIBED(CRoomControllerFinalBoss)
};
