/*
 * Implements the two attacks of a boss with two attacks, both through Shoot, which fires the
 * authored weapon from shoot point 0. Each attack hands over all its shots in one call and spaces
 * them by their delay, so no timer is kept here.
 */
#include "ai/bosses/CEnemyStateBossLaserAttack.h"
#include "ai/AiSounds.h"
#include "ai/Aiming.h"
#include "ai/CAgentAi.h"
#include "engine/CUtils.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyStateBossLaserAttack, CEnemyStateBossWithTwoAttacks)
    FIELDS(weapon)
END

void CEnemyStateBossLaserAttack::Shoot(Vec3 direction, float delay) {
    Fire({.weapon = weapon,
          .direction = Normalized(direction),
          .origin = owner->GetRangedShootPointPosition(0),
          .delay = delay,
          .hiddenDistance = SHOW_PROJECTILE_DISTANCE,
          .sound = AiSounds::attack,
          .muzzle = true});
}

void CEnemyStateBossLaserAttack::DoFire1() {
    Vec3 aim = CUtils::HorizontalVec3(Player().CenterPoint() - owner->GetRangedShootPointPosition(0));
    Shoot(RotateY(aim, 15), 0);
    Shoot(aim, 0.15f);
    Shoot(RotateY(aim, -15), 0.3f);
}

void CEnemyStateBossLaserAttack::DoFire2() {
    constexpr int count = 12;
    constexpr float duration = 2.7f;
    Vec3 forward = owner->GetRangedShootPoint(0).point->Forward();
    // The cast comes before the division, as i / count would be 0 in integers. Shots are 0.225
    // seconds apart, the last after 11 / 12 * 2.7 = 2.475.
    for (int i = 0; i < count; i++)
        Shoot(Aiming::Ring(forward, i + 1, count), static_cast<float>(i) / count * duration);
}
