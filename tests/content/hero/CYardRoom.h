#pragma once
#include "battle/rooms/CRoomControllerBase.h"

// A room without a task of its own: who stands in it decides what happens.
class CYardRoom final : public CRoomControllerBase {
    DESCRIBED(CYardRoom)

public:
    ERoomType RoomType() const override { return ERoomType::Fight; }
    void Enter(CLevelController& controller);
};
