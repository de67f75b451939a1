/*
 * Hides custom object 0 of the current room on spawn and shows it again on death, each time after
 * the base class has done its part. Without a room nothing is switched.
 */
#include "ai/bosses/CAgentEnemyRobosaurus.h"
#include "battle/Battle.h"
#include "battle/rooms/CRoomControllerBase.h"

DESCRIBE(CAgentEnemyRobosaurus, CAgentEnemy)
END

static void ShowStatue(bool state) {
    if (CRoomControllerBase* room = CurrentBattle::Room())
        room->SetActiveCustomObject(0, state);
}

void CAgentEnemyRobosaurus::DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) {
    CAgentEnemy::DoSpawn(newPosition, rotation, initialHealth);
    ShowStatue(false);
}
void CAgentEnemyRobosaurus::OnDie(float victimDamage) {
    CAgentEnemy::OnDie(victimDamage);
    ShowStatue(true);
}
