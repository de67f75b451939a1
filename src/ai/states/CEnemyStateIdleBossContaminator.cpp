/*
 * Replaces whatever state the idle logic requests with one of two attacks. SpecialAttack needs a
 * lucky roll and more than 6 seconds since the last one: after one at 10, the next is possible
 * just after 16.
 */
#include "ai/states/CEnemyStateIdleBossContaminator.h"
#include "platform/maths/Random.h"
#include "platform/scene/Time.h"

DESCRIBE(CEnemyStateIdleBossContaminator, CEnemyStateIdle)
END

void CEnemyStateIdleBossContaminator::GoToState(EEnemyStateId) {
    float now = Time::SinceLevelLoad();
    if (Random::Value() > 0.5f && now > lastGrenadeThrowTime + 6) {
        lastGrenadeThrowTime = now;
        CEnemyStateIdle::GoToState(EEnemyStateId::SpecialAttack);
    } else {
        CEnemyStateIdle::GoToState(EEnemyStateId::RangedAttack);
    }
}

void CEnemyStateIdleBossContaminator::Reset() {
    CEnemyStateIdle::Reset();
    // Level time starts again with each level, so an old value could block SpecialAttack for too
    // long.
    lastGrenadeThrowTime = 0;
}

void CEnemyStateIdleBossContaminator::AddNextStates(std::vector<EEnemyStateId>& next) const {
    next.insert(next.end(), {EEnemyStateId::SpecialAttack, EEnemyStateId::RangedAttack});
}
