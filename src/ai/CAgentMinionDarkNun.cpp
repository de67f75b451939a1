#include "ai/CAgentMinionDarkNun.h"
#include "agents/player/CDarkNunHealingAbility.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"

DESCRIBE(CAgentMinionDarkNun, CAgentAlies)
END

static CLevelController* LevelIfAny() { return CGameController::IsNull() ? nullptr : Game().LevelController.Get(); }

// Subscribes at each spawn, because each run has its own level controller.
void CAgentMinionDarkNun::DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) {
    CAgentAlies::DoSpawn(newPosition, rotation, initialHealth);
    if (CLevelController* level = LevelIfAny())
        level->OnRoomCompletedEvent += Bind<&CAgentMinionDarkNun::OnRoomCompleted>(this);
}

void CAgentMinionDarkNun::OnReturnToPool() {
    CAgentAlies::OnReturnToPool();
    if (CLevelController* level = LevelIfAny())
        level->OnRoomCompletedEvent -= Bind<&CAgentMinionDarkNun::OnRoomCompleted>(this);
}

void CAgentMinionDarkNun::OnRoomCompleted(CRoomControllerBase*, bool) {
    if (CDarkNunHealingAbility::DoDarkNunHealInCurrentRound())
        SetState(EEnemyStateId::SpecialAttack);
}
