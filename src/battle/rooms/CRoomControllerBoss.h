#pragma once
#include "battle/rooms/CRoomControllerFight.h"
#include <span>

// A room that belongs to one or several bosses.
class CRoomControllerBoss : public CRoomControllerFight {
    DESCRIBED(CRoomControllerBoss)

public:
    ERoomType RoomType() const override { return ERoomType::Boss; }
    // One of its fights for this round has not been won in this run.
    bool HasNewBoss(int round, std::span<const int32_t> defeated) const;
};
