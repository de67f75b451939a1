/*
 * Rolls one ability on entry, stores it in the run's player info and shows it at the blue door,
 * which leads to the extra room once this room is open.
 */
#include "battle/rooms/CRoomControllerExtraEntrance.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CRoomPointExtraEntrance.h"
#include "data/ids/EAbilityId.h"
#include "run/CAbilityGenerator.h"
#include "run/CPlayerInfo.h"
#include "run/CRandom.h"

DESCRIBE(CRoomControllerExtraEntrance, CRoomControllerFight)
    FIELDS(extraRoomEntrance)
END

void CRoomControllerExtraEntrance::OnRoomEnter(int currentRound, bool setRoomAlreadyComplete) {
    CRoomControllerFight::OnRoomEnter(currentRound, setRoomAlreadyComplete);
    auto& game = Game();
    // Must come before the roll, so that the saved count doesn't include the value used below.
    game.PlayerInfo->SaveRandomUsesCount(ERandomType::ExtraRoomAbility);
    // Roll even if the ability is already known: a resumed run skips as many random values as were used before.
    const std::vector<EAbilityId> rolled =
        game.AbilityGenerator()
            .GetAbilitiesPriorityBased(1, EAbilityDropSource::LevelUp, LevelController().ChapterId(),
                                       ERandomType::ExtraRoomAbility, false)
            .chosenAbilities;
    // If the room was already complete, the stored ability stays and the new roll is dropped. An
    // empty roll falls back to Health.
    if (!setRoomAlreadyComplete)
        game.PlayerInfo->SetAbilityInExtraRoom(rolled.empty() ? EAbilityId::Health : rolled.front());
    const EAbilityId ability = game.PlayerInfo->AbilityInExtraRoom();
    extraRoomEntrance->SetAbility(ability);
    // Replaces the set from an earlier entry, so just the ability now at the door is left out.
    excluded = {ability};
}

void CRoomControllerExtraEntrance::OnUpdate() {
    CRoomControllerFight::OnUpdate();
    if (IsOpen() && extraRoomEntrance->IsReached())
        LevelController().TryGoExtraRoom();
}
