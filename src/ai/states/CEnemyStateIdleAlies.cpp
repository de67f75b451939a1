#include "ai/states/CEnemyStateIdleAlies.h"
#include "ai/CEnemyManager.h"

DESCRIBE(CEnemyStateIdleAlies, CEnemyStateIdle)
END

void CEnemyStateIdleAlies::OnStateUpdate(int frame) {
    CEnemyManager* manager = CEnemyManager::Current();
    if (manager && manager->enemies.empty())
        TryGoNextPosIfPlayerIsFar();
    else
        CEnemyStateIdle::OnStateUpdate(frame);
}
