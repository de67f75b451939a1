#pragma once
#include "battle/rooms/CRoomControllerBase.h"

// Where a run begins: always open, with what may stand there at the start.
class CRoomControllerStart final : public CRoomControllerBase {
    DESCRIBED(CRoomControllerStart)

public:
    ERoomType RoomType() const override { return ERoomType::Start; }
    void OnRoomEnter(int currentRound, bool setRoomAlreadyComplete) override;
    std::optional<std::vector<ERoomEncounterId>> GetEncounters(bool isRoomEnter) override;
};
