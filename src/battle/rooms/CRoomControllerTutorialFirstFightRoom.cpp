/*
 * Spawns one tutorial zombie on entry, shows a hint to kill it and completes the room when it
 * dies. As the class isn't based on the fight room, it listens to the actions of this enemy
 * instead of the enemy manager's removals. The death changes the hint, and leaving the room hides
 * it.
 */
#include "battle/rooms/CRoomControllerTutorialFirstFightRoom.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/CUiHud.h"
#include "hud/CUiIngameTutorialTooltip.h"
#include "platform/scene/Transform.h"
#include "services/CSoundEngine.h"

DESCRIBE(CRoomControllerTutorialFirstFightRoom, CRoomControllerBase)
    FIELDS(spawnPoint)
    ATTRIBUTES(NEEDED(spawnPoint))
END

constexpr uint32_t fightSound = 4195319199;

static CUiIngameTutorialTooltip& Tooltip() { return *Game().Hud()->TutorialTooltip(); }

void CRoomControllerTutorialFirstFightRoom::OnRoomEnter(int currentRound, bool setRoomAlreadyComplete) {
    CRoomControllerBase::OnRoomEnter(currentRound, setRoomAlreadyComplete);
    // The cast gives null both when nothing was spawned and when the result isn't a CAgentEnemy.
    enemy = dynamic_cast<CAgentEnemy*>(
        Game().EnemyManager->SpawnAi(EAiId::ZombieTutorial, spawnPoint->Position(), spawnPoint->Rotation(), 0));
    if (!enemy) // there is no enemy, so open the door
        return SetCompleted(true, false);
    enemy->AgentActionHandler.OnAgentAction.Add(Bind<&CRoomControllerTutorialFirstFightRoom::OnAgentAction>(this));
    StartRoutine(ShowTooltip());
}

Routine CRoomControllerTutorialFirstFightRoom::ShowTooltip() {
    co_await Seconds(0.5f);
    Tooltip().SetActive(true, "Ingame.Tutorial.KillEnemy", CUiIngameTutorialTooltip::FULL_OPEN_ANIM);
    CSoundEngine::PlaySound(fightSound, &GetObject());
}

void CRoomControllerTutorialFirstFightRoom::OnAgentAction(CAgentAction& action) {
    // Other actions of the enemy arrive here too, so only an active Die may pass.
    if (!action.IsActive() || action.ActionType() != EAgentActionType::Die)
        return;
    // Removed first, so that another report of the death can't drop scrap and complete the room
    // twice.
    enemy->AgentActionHandler.OnAgentAction.Remove(Bind<&CRoomControllerTutorialFirstFightRoom::OnAgentAction>(this));
    TrySpawnScrap(spawnPoint->Position());
    SetCompleted(true, false);
    Tooltip().SetActive(true, "Ingame.Tutorial.ContinueToNextRoom", CUiIngameTutorialTooltip::TEXT_CHANGE_ANIM);
}

void CRoomControllerTutorialFirstFightRoom::OnRoomExit() {
    CRoomControllerBase::OnRoomExit();
    Tooltip().SetActive(false, {}, {});
}

// The hero is unhurt, so healing would have no effect.
const std::set<EAbilityId>* CRoomControllerTutorialFirstFightRoom::GetAbilitiesExcludedForGenerationInThisRoom() const {
    // Static because the caller gets a pointer, which has to stay valid after the return.
    static const std::set<EAbilityId> useless{EAbilityId::Health};
    return &useless;
}
