#pragma once
#include "battle/rooms/CRoomControllerFight.h"

// The room behind a blue door. Clearing it gives the ability that the door showed.
class CRoomControllerExtra final : public CRoomControllerFight {
    DESCRIBED(CRoomControllerExtra)

public:
    ERoomType RoomType() const override { return ERoomType::Extra; }
    void SetCompleted(bool state, bool wasInitiallyCompleted) override;
};
