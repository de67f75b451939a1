/*
 * Picks one of three attacks by a random roll on entry and drives that one alone until the boss
 * returns to Idle. The start methods set currentAttack, which the update switches on, so a new
 * attack needs a branch in both places. Both shooting attacks wait for the fire delay kept in
 * their running action and then order all their rockets in one call, guarded by a shared flag. The
 * charge works differently: it winds up first, gets its own action, and ends by time, near the
 * hero or near the wall.
 */
#include "ai/bosses/CEnemyStateBossRocketerAttack.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "battle/CObjectLayer.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "engine/CUtils.h"
#include "platform/maths/Random.h"
#include "platform/physics/Physics.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyStateBossRocketerAttack, CEnemyStateWithTimer)
    FIELDS(classisAttackDuration, classisAttackFireTime, circleAttackDuration, circleAttackFireTime, chargeSpeed)
END

constexpr float chargeStarts = 1; // seconds
constexpr float settles = 0.35f;

void CEnemyStateBossRocketerAttack::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    // Without this reset, a flag left over from an earlier attack would keep the next burst or
    // barrage from firing.
    attacked = false;
    // For an even roll from 0 to 1 this gives 33% bursts, 33% barrages and 34% charges; 0.5, for
    // example, is a barrage.
    float roll = Random::Value();
    if (roll < 0.33f)
        DoNormalAttack();
    else if (roll < 0.66f)
        DoCircleAttack();
    else
        DoChargeAttack();
}

void CEnemyStateBossRocketerAttack::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    switch (currentAttack) {
    case ERocketerAttackId::Normal:
        return UpdateNormalAttack();
    case ERocketerAttackId::Circle:
        return UpdateCircleAttack();
    case ERocketerAttackId::Charge:
        return UpdateChargeAttack();
    case ERocketerAttackId::None:
        break;
    }
    // Reached with None, that is, if an update comes before a start method has chosen an attack.
    throw OutOfRange("currentAttack", "Unknown attack of the rocketer");
}

void CEnemyStateBossRocketerAttack::OnStateEnd() {
    // Read before the base class ends the state, because the handle may be empty afterwards. It is
    // set when the state is left in mid-charge, and the closing animation is then played here.
    bool isCharging = static_cast<bool>(chargeAction);
    CEnemyStateWithTimer::OnStateEnd();
    if (isCharging)
        PlayAnim("ChargeEnd", settles);
}

// --- Three rockets --------------------------------------------------------------------------------------------------

void CEnemyStateBossRocketerAttack::DoNormalAttack() {
    currentAttack = ERocketerAttackId::Normal;
    Vec3 hero = Player().CenterPoint();
    StartAction(CAgentActionRootMotionAttackAi::Get(owner.Get(), "Fire1", classisAttackDuration, hero, 1,
                                                    classisAttackFireTime));
    // The turn is given the same time as the fire delay, so both run out together.
    LookAt(hero, classisAttackFireTime);
}

void CEnemyStateBossRocketerAttack::UpdateNormalAttack() {
    if (!attack)
        return;
    // The fire time must lie before the duration: the end is tested first and returns, so no burst
    // can start from then on.
    if (attack->Duration <= stateTime)
        return GoToState(EEnemyStateId::Idle);
    if (!attacked && stateTime >= attack->FireDelay)
        FireBurst();
}

void CEnemyStateBossRocketerAttack::FireBurst() {
    attacked = true;
    auto* gun = owner->GetWeapon<CConfigEnemyWeapon>(EEnemyWeapon::BossRocketerGun);
    // If the weapon has no record, the rockets fly without scatter.
    float spread = gun ? gun->fireSpread : 0;
    struct SRocket {
        int pipe;
        float delay;
    };
    // Pipes 1, 0 and 1 fire at 0, 0.28 and 0.6 seconds. The delays do the spacing; origin and
    // direction are worked out now, not when a rocket leaves.
    for (SRocket rocket : {SRocket{1, 0}, SRocket{0, 0.28f}, SRocket{1, 0.6f}}) {
        // Aiming from each pipe's own position makes the paths meet around the target point
        // instead of running parallel. Each rocket also draws its own random offset.
        Vec3 origin = owner->GetRangedShootPointPosition(rocket.pipe);
        Fire({.weapon = EEnemyWeapon::BossRocketerGun,
              .direction = Normalized(attack->TargetPoint + Random::InDisc() * spread - origin),
              .origin = origin,
              .delay = rocket.delay,
              .hiddenDistance = 3,
              .sound = AiSounds::attack,
              .shootPoint = rocket.pipe,
              .muzzle = true});
    }
}

// --- Barrage ---------------------------------------------------------------------------------------------------------

void CEnemyStateBossRocketerAttack::DoCircleAttack() {
    currentAttack = ERocketerAttackId::Circle;
    StartAction(CAgentActionRootMotionAttackAi::Get(owner.Get(), "Fire2", circleAttackDuration, Player().Position(), 1,
                                                    circleAttackFireTime));
}

void CEnemyStateBossRocketerAttack::UpdateCircleAttack() {
    if (!attack)
        return;
    if (attack->Duration <= stateTime) {
        PlayAnim("RotationEnd", settles);
        return GoToState(EEnemyStateId::Idle);
    }
    if (!attacked && stateTime >= attack->FireDelay)
        FireBarrage();
}

void CEnemyStateBossRocketerAttack::FireBarrage() {
    constexpr float apart = 0.04f; // seconds
    attacked = true;
    // All rockets start from shoot point 2, although the shoot point named in the shot alternates
    // between 1 and 0.
    Vec3 origin = owner->GetRangedShootPointPosition(2), ahead = owner->GetRangedShootPoint(2).point->Forward();
    // Fills the time left in the action: 1.5 seconds give Floor(37.5) = 37 rockets, the last one
    // at 36 * 0.04 = 1.44. If no time is left, the count is not positive and the loop does
    // nothing.
    int count = Floor((attack->Duration - attack->FireDelay) / apart);
    for (int i = 0; i < count; i++)
        Fire({.weapon = EEnemyWeapon::BossRocketerGun,
              .direction = RotateY(ahead, static_cast<float>(Random::Range(0, 360))),
              .origin = origin,
              .delay = apart * static_cast<float>(i),
              .hiddenDistance = 4,
              .sound = AiSounds::attack,
              .shootPoint = i % 2 == 0 ? 1 : 0,
              .muzzle = true});
}

// --- Charge ---------------------------------------------------------------------------------------------------------

void CEnemyStateBossRocketerAttack::DoChargeAttack() {
    currentAttack = ERocketerAttackId::Charge;
    PlayAnim("Charge", 0.2f);
    Vec3 hero = Player().Position();
    // The point lies far beyond the hero on the line through him, so the boss faces along its path
    // even when he is close: a hero 3 units away gives a point 303 units away.
    LookAt(hero + (hero - owner->Position()) * 100, 0.3f);
}

void CEnemyStateBossRocketerAttack::UpdateChargeAttack() {
    // Until the wind-up is over there is no charge action, and the test below returns. The update
    // that starts the charge also tests its end, so one that starts beside the hero can stop at
    // once.
    if (!chargeAction && stateTime >= chargeStarts)
        StartCharge();
    if (!chargeAction || !HasChargeEnded())
        return;
    // The regular end of a charge; OnStateEnd covers a state that is left while one is still
    // running.
    chargeAction.End();
    PlayAnim("ChargeEnd", settles);
    GoToState(EEnemyStateId::Idle);
}

// Up to the next wall.
void CEnemyStateBossRocketerAttack::StartCharge() {
    // The tiny addend keeps the divisor from being zero at a chargeSpeed of 0 and is lost in
    // rounding at ordinary speeds.
    constexpr float farthest = 100, smallest = std::numeric_limits<float>::denorm_min();
    Vec3 from = owner->CenterPoint(), direction = Normalized(Player().CenterPoint() - from);
    // The mask limits the ray to static geometry, so the hero does not shorten the path. If
    // nothing is hit, the charge aims 100 units ahead.
    std::optional<RayHit> wall = Physics::Ray(from, direction, farthest, CObjectLayerMask::StaticGeometry());
    Vec3 target = wall ? wall->point : from + direction * farthest;
    // The gaze goes 10 units past the target, so that the boss does not reach the point it is
    // looking at.
    if (lookAtAction)
        lookAtAction->UpdateTargetPos(target + direction * 10);
    StartAction(CAgentActionChargeAi::Get(owner.Get(), target, Distance(from, target) / (chargeSpeed + smallest),
                                          std::numeric_limits<float>::max()));
    PlaySound(AiSounds::heavyAttack);
}

bool CEnemyStateBossRocketerAttack::HasChargeEnded() const {
    // The hero's limit is compared with a squared length, so 5 means about 2.24 units; the wall's
    // 1.5 is a plain distance.
    constexpr float heroIsNear = 5, wallIsNear = 1.5f; // the first one squared
    // Needs a running charge. State time includes the wind-up, hence the added second: 20 units at
    // speed 10 take 2 seconds and end at 3. The wall is measured without height, because the
    // target comes from a ray at the height of the boss's centre.
    return stateTime >= chargeAction->Duration + chargeStarts ||
           SqrLength(owner->Position() - Player().Position()) < heroIsNear ||
           CUtils::HorizontalDistance(owner->Position(), chargeAction->TargetPos) < wallIsNear;
}

void CEnemyStateBossRocketerAttack::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    weapons.push_back(EEnemyWeapon::BossRocketerGun);
}
