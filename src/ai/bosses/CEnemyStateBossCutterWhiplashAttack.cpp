/*
 * Runs one of two attacks, picked at random when the state starts: a pair of tornadoes or an aimed
 * laser. OnStateUpdate passes each frame to the handler of the picked attack, which compares
 * stateTime with fixed times to aim, fire and leave for Idle. The fired flag limits both attacks
 * to one shot per run. OnStateEnd removes the aiming ray and the replacement graphics, so neither
 * outlives the state.
 */
#include "ai/bosses/CEnemyStateBossCutterWhiplashAttack.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "data/ids/EEnemyWeapon.h"
#include "platform/maths/Random.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyStateBossCutterWhiplashAttack, CEnemyStateWithTimer)
END

constexpr float laserDuration = 0.2f; // seconds

CEnemyStateBossCutterWhiplashAttack::EWhiplashState CEnemyStateBossCutterWhiplashAttack::GetState() {
    // An even chance for both; None is never returned, so OnStateUpdate finds a handler after
    // OnStateStart.
    return Random::Value() > 0.5f ? EWhiplashState::Laser : EWhiplashState::Tornalo;
}

void CEnemyStateBossCutterWhiplashAttack::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    state = GetState();
    bool isLaser = state == EWhiplashState::Laser;
    PlayAnim(isLaser ? "Attack3" : "Attack2");
    // Only the laser switches the graphics. FireLaser switches them back, and OnStateEnd does so
    // if no shot was fired.
    if (isLaser)
        owner->SetActiveReplacementGraphics(0, true);
    PlaySound(isLaser ? AiSounds::storm : AiSounds::windup);
    Vec3 hero = Player().Position();
    // Looks far past the hero on the same line: for a hero 4 units away, the point is 4 + 4 * 50 =
    // 204 units away. The direction then hardly changes if the boss shifts a little.
    LookAt(hero + (hero - owner->Position()) * 50, 0.3f);
    fired = false;
}

void CEnemyStateBossCutterWhiplashAttack::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    switch (state) {
    case EWhiplashState::Tornalo:
        return UpdateTornado();
    case EWhiplashState::Laser:
        return UpdateLaser();
    case EWhiplashState::None:
        break;
    }
    // Reached with None or an unknown value, since both attacks return from the switch.
    throw OutOfRange("state", "Unknown attack of the whiplash");
}

void CEnemyStateBossCutterWhiplashAttack::OnStateEnd() {
    ray.Clear();
    owner->SetActiveReplacementGraphics(0, false);
    CEnemyStateWithTimer::OnStateEnd();
}

// --- Tornadoes ------------------------------------------------------------------------------------------------------

void CEnemyStateBossCutterWhiplashAttack::UpdateTornado() {
    // The end is checked first, so nothing is fired in the frame that leaves the state.
    if (stateTime >= TORNADO_END_TIME)
        return GoToState(EEnemyStateId::Idle);
    if (!fired && stateTime >= TORNADO_FIRE_TIME)
        FireTornadoes();
    if (lookAt)
        lookAt->UpdateTargetPos(Player().Position());
}

void CEnemyStateBossCutterWhiplashAttack::FireTornadoes() {
    fired = true;
    // Shoot points 1 and 2 belong to the tornadoes, 0 to the laser. Each direction starts from its
    // own point's forward and turns by 30 degrees, one positive and one negative, so two parallel
    // points give paths 60 degrees apart.
    for (int side : {1, 2})
        Fire({.weapon = EEnemyWeapon::CutterWhiplashElectroTornado,
              .direction = RotateY(owner->GetRangedShootPoint(side).point->Forward(), side == 1 ? 30.0f : -30.0f),
              .origin = owner->GetRangedShootPointPosition(side)});
}

// --- Laser ----------------------------------------------------------------------------------------------------------

void CEnemyStateBossCutterWhiplashAttack::UpdateLaser() {
    if (stateTime >= LASER_END_TIME)
        return GoToState(EEnemyStateId::Idle);
    // Aiming stops at 2.05 seconds and the shot comes at 2.4, so the hero has about 0.35 seconds
    // to leave the line after the ray has gone.
    if (!fired && stateTime <= LASER_FOLLOW_TIME)
        Follow();
    else
        ray.Clear();
    if (!fired && stateTime >= LASER_FIRE_TIME)
        FireLaser();
    // The beam lasts 0.2 seconds, measured in level time from FireLaser, while the state itself
    // goes on until LASER_END_TIME.
    if (laser && Time::SinceLevelLoad() > laserStartTime + laserDuration)
        laser.End();
}

void CEnemyStateBossCutterWhiplashAttack::Follow() {
    Vec3 origin = owner->GetRangedShootPointPosition(0);
    // Aims one unit above the hero's position. The direction is kept in a field because FireLaser
    // reuses the last one instead of aiming again.
    laserFireDir = Normalized(Player().Position() + Vec3{0, 1, 0} - origin);
    // Removes the line of the frame before, or the old lines would stay beside the new one.
    ray.Clear();
    ray.Draw(origin, laserFireDir);
    if (lookAt)
        lookAt->UpdateTargetPos(Player().Position());
}

void CEnemyStateBossCutterWhiplashAttack::FireLaser() {
    fired = true;
    // The direction is the one frozen by the last Follow, but the origin is where the shoot point
    // is now.
    StartAction(CAgentActionFireLaserAi::Get(owner.Get(), EEnemyWeapon::CutterWhiplashLaser, laserFireDir,
                                             owner->GetRangedShootPointPosition(0), 0, 0, true));
    laserStartTime = Time::SinceLevelLoad();
    owner->SetActiveReplacementGraphics(0, false);
}

void CEnemyStateBossCutterWhiplashAttack::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    // Lists both weapons whatever the roll, since the attack is only picked in OnStateStart.
    weapons.insert(weapons.end(), {EEnemyWeapon::CutterWhiplashElectroTornado, EEnemyWeapon::CutterWhiplashLaser});
}
