#pragma once
#include "battle/rooms/CRoomControllerBase.h"

// The first room of a run: always completed, sometimes with an encounter.
class CRoomControllerStart final : public CRoomControllerBase {
    DESCRIBED(CRoomControllerStart)

public:
    ERoomType RoomType() const override { return ERoomType::Start; }
    void OnRoomEnter(int currentRound, bool setRoomAlreadyComplete) override;
    std::optional<std::vector<ERoomEncounterId>> GetEncounters(bool isRoomEnter) override;
};
