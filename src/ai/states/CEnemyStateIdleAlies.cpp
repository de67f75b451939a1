/*
 * While the manager lists no enemies, the base update is skipped, so neither minIdleTime nor the
 * idle duration matters, only the hero's distance.
 */
#include "ai/states/CEnemyStateIdleAlies.h"
#include "ai/CEnemyManager.h"
#include "battle/Battle.h"

DESCRIBE(CEnemyStateIdleAlies, CEnemyStateIdle)
END

void CEnemyStateIdleAlies::OnStateUpdate(int frame) {
    CEnemyManager* manager = CurrentBattle::Enemies();
    if (manager && manager->enemies.empty())
        TryGoNextPosIfPlayerIsFar();
    else
        CEnemyStateIdle::OnStateUpdate(frame);
}
