/*
 * Runs the roll of a boss: a wind-up on the spot, then one movement after another with the
 * replacement graphics shown, until the time is over. It counts stateTime itself rather than using
 * the base update, so that DoEnd can play the unrolling before the next state. Thorns follow the
 * level time instead, at their own cadence.
 */
#include "ai/states/CEnemyStateBlindMoveForConstantTimeRatBoss.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "ai/motors/CEnemyMotorBase.h"
#include "battle/CObjectLayer.h"
#include "data/ids/EEnemyWeapon.h"
#include "platform/maths/Random.h"
#include "platform/physics/Physics.h"
#include "platform/scene/Time.h"

DESCRIBE(CEnemyStateBlindMoveForConstantTimeRatBoss, CEnemyStateBlindMoveForConstantTime)
    FIELDS(soundId, thornProjectileWeapon, thornProjectilesCadency)
END

constexpr float windUp = 0.55f;

void CEnemyStateBlindMoveForConstantTimeRatBoss::OnStateStart() {
    // The base version isn't called, because it would choose a target and move before the wind-up
    // is over.
    isStateActive = true;
    owner->Motor->SetMoveSpeed(moveSpeed);
    stateTime = 0;
    // Zero lies in the past of the level time, so the first thorn is due as soon as the roll
    // allows it.
    nextThronProjectileFireTime = 0;
    PlayAnim("Fire2", 0.2f);
    PlaySound(AiSounds::windup);
    started = false;
}

void CEnemyStateBlindMoveForConstantTimeRatBoss::OnStateUpdate(int) {
    stateTime += owner->DeltaTime();
    if (!started) {
        if (stateTime < windUp)
            return;
        GoNextPos();
        started = true;
        owner->SetActiveRenderes(false);
        owner->SetActiveReplacementGraphics(0, true);
        return;
    }
    // The wind-up counts towards this time: a moveDuration of 5 leaves about 4.45 seconds of
    // rolling.
    if (stateTime >= moveDuration) {
        DoEnd();
        return GoToState(nextState);
    }
    // Near the end no new movement starts, so the roll can end on arrival, from 80 percent of
    // moveDuration on.
    if (IsAtTarget() && MayGoOn()) {
        GoNextPos();
    } else if (IsAtTarget()) {
        DoEnd();
        GoToState(nextState);
    }
    TryFireThorn();
}

void CEnemyStateBlindMoveForConstantTimeRatBoss::TryFireThorn() {
    float now = Time::SinceLevelLoad();
    if (thornProjectileWeapon == EEnemyWeapon::None || now < nextThronProjectileFireTime)
        return;
    nextThronProjectileFireTime = now + thornProjectilesCadency;
    Vec3 from = owner->GetRangedShootPointPosition(0), direction = Normalized(owner->Motor->Velocity());
    // Keeps the thorn out of walls. It appears 2 units ahead of the shoot point, or half a unit
    // before a wall in between: a wall at 1.2 puts it at 0.7.
    auto wall = Physics::Ray(from, direction, 2, CObjectLayerMask::StaticGeometry());
    Fire({.weapon = thornProjectileWeapon,
          .direction = RotateY({0, 0, 1}, Random::Range(0.0f, 360.0f)),
          .origin = wall ? wall->point - direction * 0.5f : from + direction * 2,
          .sound = AiSounds::volley});
}

void CEnemyStateBlindMoveForConstantTimeRatBoss::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    if (thornProjectileWeapon != EEnemyWeapon::None)
        weapons.push_back(thornProjectileWeapon);
}

void CEnemyStateBlindMoveForConstantTimeRatBoss::DoEnd() {
    PlayAnim("RotationEnd", 0.2f);
    owner->SetActiveRenderes(true);
    owner->SetActiveReplacementGraphics(0, false);
    if (soundId != 0)
        PlaySound(soundId);
}

void CEnemyStateBlindMoveForConstantTimeRatBoss::OnStateEnd() {
    CEnemyStateBlindMoveForConstantTime::OnStateEnd();
    // Covers a roll that is cut short from outside, where OnStateUpdate had no chance to restore
    // the graphics.
    DoEnd();
}
