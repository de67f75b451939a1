#include "ai/states/CEnemyStateSelfKill.h"
#include "ai/CAgentEnemy.h"
#include "ai/Sounds.h"

DESCRIBE(CEnemyStateSelfKill, CEnemyStateWithTimer)
END

void CEnemyStateSelfKill::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    PlaySound(Sounds::attack);
    auto* enemy = dynamic_cast<CAgentEnemy*>(owner.Get());
    Require(enemy, "Only enemies end themselves");
    enemy->InstaKill();
}
