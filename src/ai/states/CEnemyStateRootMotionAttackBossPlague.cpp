/*
 * Keeps the melee hit of the base class and triggers a particle effect right after it, at the same
 * moment of the attack.
 */
#include "ai/states/CEnemyStateRootMotionAttackBossPlague.h"
#include "agents/actions/CAgentActionPlayParticle.h"
#include "ai/CAgentAi.h"

DESCRIBE(CEnemyStateRootMotionAttackBossPlague, CEnemyStateRootMotionAttack)
END

void CEnemyStateRootMotionAttackBossPlague::DoFire() {
    CEnemyStateRootMotionAttack::DoFire();
    TriggerAction(CAgentActionPlayParticle::Get(owner.Get(), 1, true));
}
