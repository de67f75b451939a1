#include "ai/bosses/CAgentEnemyRobosaurus.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CRoomControllerBase.h"

DESCRIBE(CAgentEnemyRobosaurus, CAgentEnemy)
END

static void ShowStatue(bool state) {
    CLevelController* level = CGameController::IsNull() ? nullptr : Game().LevelController.Get();
    if (level && level->CurrentRoom)
        level->CurrentRoom->SetActiveCustomObject(0, state);
}

void CAgentEnemyRobosaurus::DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) {
    CAgentEnemy::DoSpawn(newPosition, rotation, initialHealth);
    ShowStatue(false);
}
void CAgentEnemyRobosaurus::OnDie(float victimDamage) {
    CAgentEnemy::OnDie(victimDamage);
    ShowStatue(true);
}
