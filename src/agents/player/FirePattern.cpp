/*
 * Turns the hero's ability counts into a flat list of bullets, each with its angle, offset, delay
 * and force. PlanShot empties the caller's list, then appends the multishot volleys, the main
 * volley and the diagonal, side and rear bullets. Each of them goes through AddVolley, the pairs
 * by way of AddPair. Nothing is kept between calls.
 */
#include "agents/player/FirePattern.h"
#include <cmath>

constexpr float bulletDistance = 0.5f; // distance between two parallel bullets
constexpr float followPause = 0.06f;   // seconds between bullets in a row
constexpr float multishotPause = 0.12f;

// `front` + 1 bullets side by side.
static void AddVolley(const SShotPlan& plan, int front, SPlannedBullet bullet, std::vector<SPlannedBullet>& bullets) {
    // Centres the row on the aim: with front = 2 the offsets are -0.5, 0 and 0.5.
    float first = -0.5f * bulletDistance * static_cast<float>(front);
    for (int i = 0; i <= front; i++) {
        // Rockets all start at the same point; they home in anyway.
        float steps = plan.weaponType == EPlayerWeaponType::AutoRocket ? 1 : static_cast<float>(i);
        bullet.offset = first + bulletDistance * steps;
        bullet.opensVolley = i == 0;
        bullets.push_back(bullet);
    }
}

// Two bullets mirrored about the aim, each with a quarter of the shot's force. Each is a volley of
// its own, so both open one.
static void AddPair(const SShotPlan& plan, float angle, float delay, std::vector<SPlannedBullet>& bullets) {
    for (float side : {angle, -angle})
        AddVolley(plan, 0,
                  {.angle = side, .delay = delay, .force = plan.force * 0.25f, .projectileId = plan.projectileId},
                  bullets);
}

void PlanShot(const SShotPlan& plan, std::vector<SPlannedBullet>& bullets) {
    bullets.clear();
    // Volley i leaves 0.12 * i seconds late, with the force halved i times: a force of 8 becomes
    // 4, then 2.
    for (int i = 1; i <= plan.multishot; i++)
        AddVolley(plan, plan.frontBullets,
                  {.delay = multishotPause * static_cast<float>(i),
                   .force = std::ldexp(plan.force, -i),
                   .damageMod = plan.multishotDamageMod,
                   .projectileId = plan.projectileId,
                   .startSound = SPlannedBullet::Multishot,
                   .isHoming = true},
                  bullets);

    bool isCharged = plan.overrideProjectile != EProjectileId::None;
    AddVolley(plan, plan.frontBullets,
              {.force = plan.force,
               .damageMod = plan.damageMod,
               .projectileId = isCharged ? plan.overrideProjectile : plan.projectileId,
               .muzzle = plan.muzzle,
               .startSound = isCharged ? SPlannedBullet::Charged : SPlannedBullet::Silent,
               .isHoming = true},
              bullets);

    if (plan.diagonalBullets == 2)
        AddPair(plan, 15, 0, bullets);
    // Two copies give both pairs, at 15 and at 35 degrees; one copy gives only the wider pair.
    if (plan.diagonalBullets == 1 || plan.diagonalBullets == 2)
        AddPair(plan, 35, 0, bullets);

    if (plan.sideBullets > 0)
        AddPair(plan, 90, 0, bullets);
    if (plan.sideBullets == 2 || plan.sideBullets == 3)
        AddPair(plan, 90, followPause, bullets);
    if (plan.sideBullets == 3)
        AddPair(plan, 90, 2 * followPause, bullets);

    // Rear bullets leave one behind the other, so the third starts 0.12 seconds after the first.
    for (int i = 0; i < plan.rearBullets; i++)
        AddVolley(plan, 0,
                  {.angle = 180,
                   .delay = followPause * static_cast<float>(i),
                   .force = plan.force,
                   .projectileId = plan.projectileId},
                  bullets);
}
