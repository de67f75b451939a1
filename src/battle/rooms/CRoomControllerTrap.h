#pragma once
#include "battle/rooms/CRoomControllerBase.h"

class CRoomTrapFinalPoint;

// A room full of traps, completed when the hero reaches its goal.
class CRoomControllerTrap final : public CRoomControllerBase {
    DESCRIBED(CRoomControllerTrap)

public:
    ERoomType RoomType() const override { return ERoomType::Trap; }
    void OnRoomEnter(int currentRound, bool setRoomAlreadyComplete) override;
    void OnRoomExit() override;

protected:
    void OnUpdate() override;

private:
    Ref<CRoomTrapFinalPoint> completePoint; // authored
};
