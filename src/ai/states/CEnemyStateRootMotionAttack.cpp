/*
 * Runs one timed melee attack. OnStateStart starts the animation and the turn, OnStateUpdate calls
 * DoFire when stateTime reaches attackTime, and the state goes to Idle when the action's duration
 * is over.
 */
#include "ai/states/CEnemyStateRootMotionAttack.h"
#include "agents/actions/CAgentActionFireMeleeAi.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "data/ids/EEnemyWeapon.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyStateRootMotionAttack, CEnemyStateWithTimer)
    FIELDS(animDuration, attackTime, animSpeedMod, attackOverlapSphereRadius, weapon)
END

void CEnemyStateRootMotionAttack::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    // Read once: the attack and the turn both use the place where the hero stood at the start,
    // even if he moves on.
    Vec3 hero = Player().Position();
    StartAction(
        CAgentActionRootMotionAttackAi::Get(owner.Get(), "Attack", animDuration, hero, animSpeedMod, attackTime));
    LookAt(hero, attackTime);
    attacked = false;
}

void CEnemyStateRootMotionAttack::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    // The length comes from the action itself, and is read only while there is one.
    if (attack && attack->Duration <= stateTime)
        return GoToState(EEnemyStateId::Idle);
    if (!attacked && stateTime >= attackTime) {
        // Keeps later updates of the same run from hitting again.
        attacked = true;
        DoFire();
    }
}

void CEnemyStateRootMotionAttack::DoFire() {
    TriggerAction(CAgentActionFireMeleeAi::Get(owner.Get(), weapon, owner->MeleeShootPoint().Position(),
                                               AiSounds::attack, attackOverlapSphereRadius));
}

void CEnemyStateRootMotionAttack::OnBuild(const CAgentAi&, const CConfigAi& config, BuildContext& context) const {
    // The attack must come strictly before the end: 0.3 of 0.5 s passes, while 0.5 of 0.5 s is
    // reported.
    CheckAttackTime(attackTime, animDuration, config, context);
}
