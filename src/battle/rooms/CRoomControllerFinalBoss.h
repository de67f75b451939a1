#pragma once
#include "battle/rooms/CRoomControllerBoss.h"

// A boss room with a burning exit.
class CRoomControllerFinalBoss final : public CRoomControllerBoss {
    DESCRIBED(CRoomControllerFinalBoss)
};
