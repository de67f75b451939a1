/*
 * Idles like its base class while turning towards the hero on each update, then picks the next
 * attack at random.
 */
#include "ai/bosses/CEnemyStateIdleDuna.h"
#include "agents/CAgent.h"
#include "platform/maths/Random.h"

DESCRIBE(CEnemyStateIdleDuna, CEnemyStateIdle)
END

void CEnemyStateIdleDuna::OnStateUpdate(int frame) {
    CEnemyStateIdle::OnStateUpdate(frame);
    LookAt(Player().Position(), 0.03f);
}

EEnemyStateId CEnemyStateIdleDuna::GetNextState() {
    // A quarter of the draws give the root motion attack.
    return Random::Value() <= 0.25f ? EEnemyStateId::RootMotionAttack : EEnemyStateId::RangedAttack;
}

void CEnemyStateIdleDuna::AddNextStates(std::vector<EEnemyStateId>& next) const {
    next.insert(next.end(), {EEnemyStateId::RootMotionAttack, EEnemyStateId::RangedAttack});
}
