#include "battle/rooms/CRoomControllerExtraEntrance.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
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
    auto& game = *CGameController::Instance();
    game.PlayerInfo->SaveRandomUsesCount(ERandomType::ExtraRoomAbility);
    auto drawn = game.AbilityGenerator().GetAbilitiesPriorityBased(
        1, EAbilityDropSource::LevelUp, LevelController().ChapterId(), ERandomType::ExtraRoomAbility, false);
    excluded.clear();
    if (drawn.chosenAbilities.empty())
        return;
    EAbilityId ability = drawn.chosenAbilities.front();
    extraRoomEntrance->SetAbility(ability);
    excluded.insert(ability);
    game.PlayerInfo->SetAbilityInExtraRoom(ability);
}

void CRoomControllerExtraEntrance::OnUpdate() {
    CRoomControllerFight::OnUpdate();
    if (!IsOpen())
        return;
    Vec3 player = CGameController::Instance()->PlayerReference().Player->Position();
    if (SqrLength(player - extraRoomEntrance->Position()) < extraRoomEntrance->RadiusSqrt())
        LevelController().TryGoExtraRoom();
}
