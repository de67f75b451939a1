/*
 * Plays the attack sound and kills the owner as soon as the state starts; the owner must be a
 * CAgentEnemy, or Require fails first.
 */
#include "ai/states/CEnemyStateSelfKill.h"
#include "ai/AiSounds.h"
#include "ai/CAgentEnemy.h"

DESCRIBE(CEnemyStateSelfKill, CEnemyStateWithTimer)
END

void CEnemyStateSelfKill::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    PlaySound(AiSounds::attack);
    auto* enemy = dynamic_cast<CAgentEnemy*>(owner.Get());
    Require(enemy, "Only enemies can kill themselves");
    enemy->InstaKill();
}
