/*
 * Declares a room controller with its own entry, exit and set of excluded abilities; the authored
 * spawn point and the enemy reference are members, so that its methods can share them between
 * calls.
 */
#pragma once
#include "battle/rooms/CRoomControllerBase.h"

class CAgentAction;
class CAgentEnemy;

// The first fight: one enemy that does no damage.
class CRoomControllerTutorialFirstFightRoom final : public CRoomControllerBase {
    DESCRIBED(CRoomControllerTutorialFirstFightRoom)

public:
    ERoomType RoomType() const override { return ERoomType::TutorialFirstFightRoom; }
    void OnRoomEnter(int currentRound, bool setRoomAlreadyComplete) override;
    void OnRoomExit() override;
    const std::set<EAbilityId>* GetAbilitiesExcludedForGenerationInThisRoom() const override;

private:
    Routine ShowTooltip();
    void OnAgentAction(CAgentAction& action);

    Ref<Transform> spawnPoint; // authored

    Ref<CAgentEnemy> enemy;
};
