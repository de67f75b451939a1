/*
 * Follows the hero with aiming lines, holds the aim still, and then fires one shot along each
 * line. The methods share targetFirePos: the update refreshes it until rayFollowDuration, and both
 * the lines and the shots take their direction from it through GetFireTarget. Lines are cleared
 * before each redraw, after a shot and at the end of the state.
 */
#include "ai/states/CEnemyStateRangedAttackSniper.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "battle/Battle.h"
#include "battle/view/CLaserTrajectoryController.h"
#include "data/CResources.h"
#include "data/ids/EAiId.h"
#include "data/records/CConfigAi.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "platform/content/BuildContext.h"
#include "platform/scene/Transform.h"
#include "platform/text/Format.h"

DESCRIBE(CEnemyStateRangedAttackSniper, CEnemyStateRangedAttack)
    FIELDS(bouncesCount, stateStartDelay, rayFollowDuration, rayAngles, laserLineType)
END

void CEnemyStateRangedAttackSniper::Init(CAgentAi* newOwner) {
    CEnemyStateRangedAttack::Init(newOwner);
    // One slot per angle, because RedrawRay writes the key of each line at the index of its angle.
    activeRayGuid.resize(rayAngles.size());
}

void CEnemyStateRangedAttackSniper::OnStateStart() {
    // Skips the direct base class on purpose of order: its start would launch the attack at once,
    // before stateStartDelay.
    CEnemyStateWithTimer::OnStateStart();
    attacked = false;
    targetFirePos = Player().CenterPoint();
    RedrawRay();
    LookAt(targetFirePos, std::min(stateStartDelay, 0.5f));
}

void CEnemyStateRangedAttackSniper::OnStateUpdate(int frame) {
    // Only the time is advanced, since the inherited update would fire and end the attack on its
    // own schedule.
    UpdateTime(frame);
    if (stateTime <= rayFollowDuration)
        targetFirePos = Player().CenterPoint();
    if (!attacked)
        RedrawRay();
    // stateTime runs from the start of the state but the action begins stateStartDelay later, so
    // the delay is added. This test must stay ahead of the return below, or the state wouldn't end
    // after the shot.
    if (attack && attack->Duration + stateStartDelay <= stateTime)
        return GoToState(nextState);
    if (attacked)
        return;
    if (!attack && stateStartDelay <= stateTime)
        StartAction(CAgentActionRootMotionAttackAi::Get(owner.Get(), "Attack", stateStartDelay + animDuration,
                                                        Player().Position(), animSpeedMod,
                                                        attackTime + stateStartDelay));
    // With a delay of 1 and attackTime 0.3 the shots leave at 1.3; if rayFollowDuration is 0.8,
    // the aim has then been still for half a second.
    if (stateStartDelay + attackTime <= stateTime)
        FireAlongRays();
}

void CEnemyStateRangedAttackSniper::FireAlongRays() {
    attacked = true;
    Vec3 origin = owner->GetRangedShootPointPosition(0);
    std::optional<SAim> aim = GetFireTarget(0);
    if (!aim)
        return GoToState(nextState);
    // All shots share the origin of shoot point 0, but their shoot point indices start at 1. Order
    // 0 gives each a delay of zero, so they leave together.
    for (size_t i = 0; i < rayAngles.size(); i++)
        SendFireAction(0, origin, {RotateY(aim->dir, rayAngles[i]), aim->targetPos}, AiSounds::attack,
                       static_cast<int>(i) + 1, true);
}

std::optional<Aiming::SAim> CEnemyStateRangedAttackSniper::GetFireTarget(int) {
    // Measured from the owner's center, which is also where RedrawRay starts its lines.
    return SAim{Normalized(targetFirePos - owner->CenterPoint()), targetFirePos};
}

void CEnemyStateRangedAttackSniper::SendFireAction(int order, Vec3 origin, const SAim& aim, uint32_t soundId,
                                                   int shootPosId, bool playMuzzle) {
    CEnemyStateRangedAttack::SendFireAction(order, origin, aim, soundId, shootPosId, playMuzzle);
    // The first shot removes the lines of all angles; the calls for the other angles find empty
    // slots.
    ClearRay();
}

void CEnemyStateRangedAttackSniper::RedrawRay() {
    ClearRay();
    Follow(lookAt, targetFirePos, 0.1f);
    std::optional<SAim> aim = GetFireTarget(0);
    auto* gun = owner->GetWeapon<CConfigEnemyWeapon>(weapon);
    // Without a line controller or a weapon config nothing is drawn and the slots stay empty, but
    // the attack goes on.
    if (CLaserTrajectoryController* lines = CurrentBattle::AimingLines(); lines && gun && aim)
        for (size_t i = 0; i < rayAngles.size(); i++)
            activeRayGuid[i] = lines->DrawRay(owner->CenterPoint(), RotateY(aim->dir, rayAngles[i]), bouncesCount,
                                              gun->staticGeometryCollisionMask, laserLineType);
}

void CEnemyStateRangedAttackSniper::ClearRay() {
    CLaserTrajectoryController* lines = CurrentBattle::AimingLines();
    for (std::optional<int>& key : activeRayGuid) {
        if (key && lines)
            lines->ClearRay(*key);
        // Emptied even when the controller is gone, so that an old key is never passed to a later
        // one.
        key.reset();
    }
}

void CEnemyStateRangedAttackSniper::OnStateEnd() {
    CEnemyStateRangedAttack::OnStateEnd();
    // Removes the lines when the state is left before the shot.
    ClearRay();
}

// The line must show the path of the shot.
void CEnemyStateRangedAttackSniper::OnBuild(const CAgentAi& body, const CConfigAi& config,
                                            BuildContext& context) const {
    // A missing config or one of another type gives null and is left unchecked.
    auto* gun = dynamic_cast<CConfigEnemyWeapon*>(CResources::GetEnemyWeaponConfig(weapon));
    // A line with 2 bounces and a projectile with 3 is reported as a build error.
    if (gun && gun->projectileBouncesCount != bouncesCount)
        context.Error(Format("the line of {0} bounces {1} times, its shot {2} times", config.id, bouncesCount,
                             gun->projectileBouncesCount),
                      &body);
}
