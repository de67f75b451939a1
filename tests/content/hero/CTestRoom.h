#pragma once
#include "battle/rooms/CRoomControllerFight.h"

// A room without a task of its own: who stands in it decides what happens.
class CTestRoom final : public CRoomControllerFight {
    DESCRIBED(CTestRoom)

public:
    void Enter(CLevelController& controller);
};
