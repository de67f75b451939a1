#pragma once
#include "battle/rooms/CRoomControllerBase.h"

// The wanderer's camp: no enemies, only encounters that help the hero.
class CRoomControllerWanderer final : public CRoomControllerBase {
    DESCRIBED(CRoomControllerWanderer)

public:
    static constexpr float COACH_SPAWN_CHANCE = 0.4f;

    ERoomType RoomType() const override { return ERoomType::WandererRoom; }
    void OnRoomEnter(int currentRound, bool setRoomAlreadyComplete) override;
    std::optional<std::vector<ERoomEncounterId>> GetEncounters(bool isRoomEnter) override;
    void OnRoomCheatSkip() override;
};
