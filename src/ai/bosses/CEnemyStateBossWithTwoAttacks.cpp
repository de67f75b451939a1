/*
 * Plays one of two attack animations and calls DoFire once when its fire time comes, then goes to
 * Idle at its end. Derived bosses supply the shots and may replace the choice, as long as they
 * start an action through BeginAttack or in its manner, since the update does nothing without one.
 */
#include "ai/bosses/CEnemyStateBossWithTwoAttacks.h"
#include "ai/CAgentAi.h"
#include "platform/maths/Random.h"

DESCRIBE(CEnemyStateBossWithTwoAttacks, CEnemyStateWithTimer)
    FIELDS(attack1Chance, attack1Duration, attack1Time, attack1AnimSpeedMod, attack2Duration, attack2Time,
           attack2AnimSpeedMod, useLookAt)
END

void CEnemyStateBossWithTwoAttacks::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    doAttack1 = Random::Value() <= attack1Chance;
    doAttack1 ? DoAttack1() : DoAttack2();
    attacked = false;
}

void CEnemyStateBossWithTwoAttacks::BeginAttack(const char* anim, float duration, float time, float animSpeedMod) {
    Vec3 hero = Player().Position();
    StartAction(CAgentActionRootMotionAttackAi::Get(owner.Get(), anim, duration, hero, animSpeedMod, time));
    if (useLookAt)
        LookAt(hero, time);
}

void CEnemyStateBossWithTwoAttacks::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    if (!attack)
        return;
    // Tested before the shot and returns, so an attack's fire time must lie before its duration.
    if (attack->Duration <= stateTime)
        return GoToState(EEnemyStateId::Idle);
    if (!attacked && stateTime >= attack->FireDelay) {
        attacked = true;
        DoFire();
    }
}
