#pragma once
#include "battle/rooms/CRoomControllerFight.h"

// A room without an objective of its own: its content decides what happens.
class CTestRoom final : public CRoomControllerFight {
    DESCRIBED(CTestRoom)

public:
    void Enter(CLevelController& controller);
};
