/*
 * Picks one of two throws, or leaves at once for BlindMove. OnStateStart fixes the animation and
 * two times; OnStateUpdate turns to the player until the attack time, throws once, and goes to
 * Idle at the end time. Both throws leave from the same shoot point.
 */
#include "ai/bosses/CEnemyStateBossClown.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "ai/bosses/BossFloor.h"
#include "data/ids/EEnemyWeapon.h"
#include "platform/maths/Random.h"

DESCRIBE(CEnemyStateBossClown, CEnemyStateWithTimer)
    FIELDS(ballonsCount, ballonWeapons)
END

// Never throws balloons twice in a row.
void CEnemyStateBossClown::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    float roll = Random::Value();
    if (roll <= 0.33f)
        return GoToState(EEnemyStateId::BlindMove);
    // After balls, an even roll gives balloons in 44% of cases, balls again in 23% and BlindMove
    // in 33%. After balloons, rolls between 0.33 and 0.77 give balls too. BlindMove returns before
    // lastState changes, so the rule holds across it.
    if (roll <= 0.77f && lastState == EClownState::BallsAttack) {
        state = EClownState::BalloonsAttack;
        attackTime = BALLOONS_ATTACK_FIRE_TIME;
        endTime = BALLOONS_ATTACK_DURATION;
        PlayAnim("Fire1");
        PlaySound(AiSounds::roar);
    } else {
        state = EClownState::BallsAttack;
        attackTime = BALLS_ATTACK_FIRE_TIME;
        endTime = BALLS_ATTACK_DURATION;
        PlayAnim("Fire3");
        PlaySound(AiSounds::storm);
    }
    attacked = false;
    lastState = state;
}

void CEnemyStateBossClown::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    if (endTime <= stateTime)
        return GoToState(EEnemyStateId::Idle);
    if (attacked)
        return;
    UpdateLookatDir();
    if (stateTime <= attackTime)
        return;
    attacked = true;
    state == EClownState::BalloonsAttack ? FireBalloons() : FireBalls();
    // The turning ends with the throw; the rest of the state only waits.
    lookAt.End();
}

void CEnemyStateBossClown::UpdateLookatDir() { Follow(lookAt, Player().Position(), 1); }

// Each balloon picks its own weapon and target, so one throw can mix kinds.
void CEnemyStateBossClown::FireBalloons() {
    Vec3 origin = owner->GetRangedShootPointPosition(0);
    for (Vec3 target : BossFloor::GetRandomPointsInRoom(ballonsCount))
        Fire({.weapon = Random::Pick(ballonWeapons),
              .direction = Normalized(target - origin),
              .origin = origin,
              .target = target,
              .sound = AiSounds::heavyAttack});
}

void CEnemyStateBossClown::FireBalls() {
    Vec3 origin = owner->GetRangedShootPointPosition(0);
    // The middle ball goes towards a point 1 unit above the player's position; the other two leave
    // 30 degrees to each side.
    Vec3 aim = Normalized(Player().Position() + Vec3{0, 1, 0} - origin);
    for (float angle : {-30.0f, 0.0f, 30.0f})
        Fire({.weapon = EEnemyWeapon::BossClownBalls,
              .direction = RotateY(aim, angle),
              .origin = origin,
              .sound = AiSounds::heavyAttack});
}

void CEnemyStateBossClown::AddNextStates(std::vector<EEnemyStateId>& next) const {
    next.insert(next.end(), {EEnemyStateId::Idle, EEnemyStateId::BlindMove});
}

void CEnemyStateBossClown::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    weapons.insert(weapons.end(), ballonWeapons.begin(), ballonWeapons.end());
    weapons.push_back(EEnemyWeapon::BossClownBalls);
}
