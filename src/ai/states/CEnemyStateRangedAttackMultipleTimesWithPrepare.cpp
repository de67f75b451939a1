/*
 * Fires attacksCount shots, each within its own attack action, between a wind-up and a closing
 * animation. OnStateUpdate drives it: BeginShot starts an action when none is running, and
 * ContinueShooting fires it and counts it once its duration is over. A value in stateEndTime means
 * that the closing phase has begun and only the change of state is left.
 */
#include "ai/states/CEnemyStateRangedAttackMultipleTimesWithPrepare.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "data/CResources.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "platform/maths/Random.h"

DESCRIBE(CEnemyStateRangedAttackMultipleTimesWithPrepare::CData)
    FIELDS(preapeFireAnimDuration, fireAnimDuration, fireAnimTime, endFireAnimDuration, weapon, shootPointIndex,
           nextState)
END
DESCRIBE(CEnemyStateRangedAttackMultipleTimesWithPrepare, CEnemyStateWithTimer)
    FIELDS(data, attacksCount)
END

void CEnemyStateRangedAttackMultipleTimesWithPrepare::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    PlayAnim("PrepareFire");
    fired = false;
    attacksDoneCount = 0;
    // A value left from the last visit would put the first update straight into the closing phase.
    stateEndTime.reset();
    // Holds back the first shot until the wind-up is over.
    attackStartTime = data.preapeFireAnimDuration;
}

void CEnemyStateRangedAttackMultipleTimesWithPrepare::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    if (stateEndTime) {
        if (stateTime >= *stateEndTime)
            GoToState(data.nextState);
        return;
    }
    if (!attack && attackStartTime <= stateTime)
        BeginShot();
    if (attacksDoneCount < attacksCount)
        return ContinueShooting();
    // Fixed once: with stateTime 5 and a closing duration of 0.4, the state is left at 5.4.
    stateEndTime = stateTime + data.endFireAnimDuration;
    PlayAnim("EndFire");
}

void CEnemyStateRangedAttackMultipleTimesWithPrepare::BeginShot() {
    fired = false;
    // Restarts the clock for this shot; ContinueShooting adds the action's own times to it.
    attackStartTime = stateTime;
    Vec3 target = Player().Position();
    StartAction(CAgentActionRootMotionAttackAi::Get(owner.Get(), "Attack", data.fireAnimDuration, target, 1,
                                                    data.fireAnimTime));
    LookAt(target, data.fireAnimTime);
}

void CEnemyStateRangedAttackMultipleTimesWithPrepare::ContinueShooting() {
    if (!attack)
        return;
    // An action begun at 1.2 with a delay of 0.3 fires at 1.5. This test comes before the one for
    // the end, so a long frame still fires the shot.
    if (!fired && stateTime >= attack->FireDelay + attackStartTime)
        DoFire();
    if (stateTime < attack->Duration + attackStartTime)
        return;
    attacksDoneCount++;
    // BeginShot waits until no action is running, so this one must end before the next shot can
    // start.
    attack.End();
}

void CEnemyStateRangedAttackMultipleTimesWithPrepare::DoFire() {
    fired = true;
    const CConfigEnemyWeaponBase* gun = CResources::GetEnemyWeaponConfig(data.weapon);
    Require(gun, "Unknown weapon");
    // The hero's place is read again here and not taken from BeginShot, so the shot follows a hero
    // who moved during the animation.
    Vec3 origin = owner->GetRangedShootPointPosition(data.shootPointIndex);
    // The spread goes into the target only; the direction is exact.
    Fire({.weapon = data.weapon,
          .direction = Normalized(Player().CenterPoint() - origin), // a shot at the hero's feet would end in the ground
          .origin = origin,
          .target = Player().Position() + Random::InDisc() * gun->fireSpread,
          .hiddenDistance = 1,
          .sound = AiSounds::attack,
          .shootPoint = data.shootPointIndex,
          .muzzle = true});
}

// Checks the timing of a single shot; the wind-up and closing durations take no part.
void CEnemyStateRangedAttackMultipleTimesWithPrepare::OnBuild(const CAgentAi&, const CConfigAi& config,
                                                              BuildContext& context) const {
    CheckAttackTime(data.fireAnimTime, data.fireAnimDuration, config, context);
}
