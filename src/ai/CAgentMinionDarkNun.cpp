/*
 * Connects a companion to the end of a room: the level controller's event leads to
 * OnRoomCompleted, which starts the special attack if healing is due.
 */
#include "ai/CAgentMinionDarkNun.h"
#include "agents/player/CDarkNunHealingAbility.h"
#include "battle/Battle.h"
#include "battle/CLevelController.h"

DESCRIBE(CAgentMinionDarkNun, CAgentAlies)
END

// Subscribes at each spawn, because each run has its own level controller.
void CAgentMinionDarkNun::DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) {
    CAgentAlies::DoSpawn(newPosition, rotation, initialHealth);
    if (CLevelController* level = CurrentBattle::LevelIfAny())
        level->OnRoomCompletedEvent += Bind<&CAgentMinionDarkNun::OnRoomCompleted>(this);
}

void CAgentMinionDarkNun::OnReturnToPool() {
    CAgentAlies::OnReturnToPool();
    // Left subscribed, a pooled nun would still react to rooms, and the next spawn could subscribe
    // her twice.
    if (CLevelController* level = CurrentBattle::LevelIfAny())
        level->OnRoomCompletedEvent -= Bind<&CAgentMinionDarkNun::OnRoomCompleted>(this);
}

void CAgentMinionDarkNun::OnRoomCompleted(CRoomControllerBase*, bool) {
    if (CDarkNunHealingAbility::DoDarkNunHealInCurrentRound())
        SetState(EEnemyStateId::SpecialAttack);
}
