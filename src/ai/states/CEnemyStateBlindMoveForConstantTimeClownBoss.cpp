/*
 * Runs the spin of a boss in two phases: a wind-up on the spot, then repeated movements by the
 * base class with the replacement graphics shown. Both phases advance the same stateTime, which
 * also times the rings of blades. OnStateEnd brings back the normal graphics.
 */
#include "ai/states/CEnemyStateBlindMoveForConstantTimeClownBoss.h"
#include "ai/AiSounds.h"
#include "ai/Aiming.h"
#include "ai/CAgentAi.h"
#include "ai/motors/CEnemyMotorBase.h"
#include "data/ids/EEnemyWeapon.h"

DESCRIBE(CEnemyStateBlindMoveForConstantTimeClownBoss, CEnemyStateBlindMoveForConstantTime)
    FIELDS(bladesWeapon, startDelay)
END

void CEnemyStateBlindMoveForConstantTimeClownBoss::OnStateStart() {
    // Does the setup itself instead of calling the base version, which would start moving at once
    // and skip the wind-up.
    isStateActive = true;
    owner->Motor->SetMoveSpeed(moveSpeed);
    stateTime = 0;
    nextThronProjectileFireTime = PROJECTILES_DELAY;
    PlayAnim("Fire2", 0.2f);
    PlaySound(AiSounds::windup);
    started = false;
}

void CEnemyStateBlindMoveForConstantTimeClownBoss::OnStateUpdate(int frame) {
    if (started) {
        CEnemyStateBlindMoveForConstantTime::OnStateUpdate(frame);
    } else {
        if (stateTime >= startDelay) {
            GoNextPos();
            // From here on the base class advances stateTime, so each update adds its time only
            // once.
            started = true;
            owner->SetActiveRenderes(false);
            owner->SetActiveReplacementGraphics(0, true);
        }
        stateTime += owner->DeltaTime();
    }
    if (stateTime >= nextThronProjectileFireTime) {
        // Adds to the planned time, not the current one, so delays don't build up: a ring fired at
        // 1.03 is still followed by one due at 2.
        nextThronProjectileFireTime += PROJECTILES_DELAY;
        FireBlades();
    }
}

void CEnemyStateBlindMoveForConstantTimeClownBoss::FireBlades() {
    Vec3 origin = owner->GetRangedShootPointPosition(0);
    for (int i = 0; i < PROJECTILES_COUNT; i++) {
        Fire({.weapon = bladesWeapon,
              .direction = Aiming::Ring({0, 0, 1}, i, PROJECTILES_COUNT),
              .origin = origin,
              .sound = AiSounds::volley});
        PlaySound(AiSounds::volley);
    }
}

void CEnemyStateBlindMoveForConstantTimeClownBoss::OnStateEnd() {
    CEnemyStateBlindMoveForConstantTime::OnStateEnd();
    // Also needed when the state is interrupted in the middle of the spin, or the boss would keep
    // the replacement graphics.
    owner->SetActiveRenderes(true);
    owner->SetActiveReplacementGraphics(0, false);
}
