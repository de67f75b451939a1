/*
 * When the fight here is won, adds the ability stored in the run's player info to the hero.
 */
#include "battle/rooms/CRoomControllerExtra.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "run/CPlayerInfo.h"

DESCRIBE(CRoomControllerExtra, CRoomControllerFight)
END

void CRoomControllerExtra::SetCompleted(bool state, bool wasInitiallyCompleted) {
    CRoomControllerFight::SetCompleted(state, wasInitiallyCompleted);
    // Entering a room that was completed before must not add the ability again.
    if (!state || wasInitiallyCompleted)
        return;
    auto& game = Game();
    game.PlayerReference().Player->AddAbility(game.PlayerInfo->AbilityInExtraRoom());
}
