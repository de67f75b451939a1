#pragma once
#include "battle/rooms/CRoomControllerFight.h"

// A room without a task of its own: who stands in it decides what happens.
class CYardRoom final : public CRoomControllerFight {
    DESCRIBED(CYardRoom)

public:
    void Enter(CLevelController& controller);
};
