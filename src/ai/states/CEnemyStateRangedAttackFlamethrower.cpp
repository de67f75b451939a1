/*
 * Steps through aiming, wind-up, flame and closing animation by comparing stateTime with sums of
 * the authored durations. Three flags make each one-time step run once per visit, so OnStateStart
 * has to clear them. Aim keeps refreshing fireDir until the wind-up begins, and FireFlame uses the
 * last value.
 */
#include "ai/states/CEnemyStateRangedAttackFlamethrower.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "data/ids/EEnemyWeapon.h"
#include "engine/CUtils.h"

DESCRIBE(CEnemyStateRangedAttackFlamethrower, CEnemyStateWithTimer)
    FIELDS(lookAtDuration, prepareFireAnimDuration, fireDuration, endFireAnimDuration)
END

constexpr EEnemyWeapon flame = EEnemyWeapon::CutterFlamehtrowerGun;

void CEnemyStateRangedAttackFlamethrower::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    prepareFireAnimPlayed = fired = endAnimPlayed = false;
}

void CEnemyStateRangedAttackFlamethrower::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    // With the defaults, aiming lasts until 0.5 s, the flame comes after 1.3 s, the closing
    // animation after 1.8 s and Idle after 2.0 s.
    float fireTime = lookAtDuration + prepareFireAnimDuration, endTime = fireTime + fireDuration;
    if (stateTime < lookAtDuration) {
        Aim();
    } else if (!prepareFireAnimPlayed) {
        prepareFireAnimPlayed = true;
        // Ends the turning, so the body doesn't keep following the hero while the flame's
        // direction is fixed.
        lookAt.End();
        PlayAnim("Attack");
    }
    if (!fired && stateTime > fireTime)
        FireFlame();
    if (!endAnimPlayed && stateTime > endTime) {
        endAnimPlayed = true;
        PlayAnim("AttackEnd");
    }
    if (stateTime > endTime + endFireAnimDuration)
        GoToState(EEnemyStateId::Idle);
}

void CEnemyStateRangedAttackFlamethrower::Aim() {
    Vec3 target = Player().Position();
    Follow(lookAt, target, 0.8f * lookAtDuration);
    // Flattened after it is normalized, so FireFlame has to normalize it again.
    fireDir = CUtils::HorizontalVec3(Normalized(target - owner->GetRangedShootPointPosition(0)));
}

void CEnemyStateRangedAttackFlamethrower::FireFlame() {
    fired = true;
    PlaySound(AiSounds::attack);
    Fire({.weapon = flame, .direction = Normalized(fireDir), .origin = owner->GetRangedShootPointPosition(0)});
}

void CEnemyStateRangedAttackFlamethrower::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    weapons.push_back(flame);
}
