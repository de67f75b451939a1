/*
 * Turns the actions of an AI fighter into rotation, height and animator parameters. The action
 * handler stores movement, look-at, rotate, charge and jump actions while they run, and starts
 * attack and other clips at once. OnUpdate reads the stored actions each frame to turn and lift
 * controlledTransform and to pass on the speeds. It does nothing until Init has set the owner.
 * Fighters are pooled, so the speeds, the height and the animators are reset on return.
 */
#include "agents/animation/CAnimatorControllerEnemy.h"
#include "agents/FallDirection.h"
#include "agents/actions/CAgentActionChargeAi.h"
#include "agents/actions/CAgentActionChaseAi.h"
#include "agents/actions/CAgentActionJumpAi.h"
#include "agents/actions/CAgentActionLookAtAi.h"
#include "agents/actions/CAgentActionMoveAi.h"
#include "agents/actions/CAgentActionPlayAnim.h"
#include "agents/actions/CAgentActionRootMotionAttackAi.h"
#include "agents/actions/CAgentActionRotate.h"
#include "agents/actions/CAgentActionTeleport.h"
#include "ai/CAgentEnemy.h"
#include "ai/motors/CEnemyMotorStatic.h"
#include "data/records/CConfigAi.h"
#include "engine/CUtils.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/Animator.h"
#include "platform/render/Figure.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CAnimatorControllerEnemy, CAnimatorControllerBase)
    ORDER(20) // after movement
    FIELDS(controlledTransform, moveLookAtRotationSmoothTime, smoothRotation)
    ATTRIBUTES(NEEDED(controlledTransform))
    HANDLERS(anim_OnAnimEvent)
END

constexpr float fade = 0.1f; // crossfade to the next state, as a fraction of the old state's length
// Share of the speed lost at a FreezeValue of 1, which leaves 0.2 of the normal speed.
constexpr float freezeSlowdown = 0.8f;
constexpr float maxJumpHeight = 8;
constexpr float dropSpeed = 30; // of those who die in the air, in units per second
constexpr int fallSpeedModHash = Hash("FallSpeedMod");
constexpr float fallRotationSmoothTime = 0.1f; // seconds
constexpr float bossFallSpeed = 0.35f;         // bosses take 0.8 s longer to fall

void CAnimatorControllerEnemy::Init(CAgent* agent) {
    CAnimatorControllerBase::Init(agent);
    motor = InParents<CEnemyMotorBase>(true);
    for (Animator* part : agent->AllInChildren<Animator>(true))
        parts.push_back(part);
    if (Figure* body = anim ? anim->Get<Figure>() : nullptr) { // animals have no such joints and leave no footprints
        leftFeetPos = body->Joint("FootL");
        rightFeetPos = body->Joint("FootR");
    }
}

// Resets the clips and the animator's parameters.
void CAnimatorControllerEnemy::OnReturnToPool() {
    for (const Ref<Animator>& part : parts)
        if (part)
            part->Rebind();
    // Otherwise the next fighter would begin with the height, spin and attack speed of the last
    // one.
    yOffset = rotationVelocity = 0;
    moveAnimSpeedMod = currentFireSpeedMod = 1;
}

Vec3 CAnimatorControllerEnemy::ForwardDir() const { return controlledTransform->Forward(); }
bool CAnimatorControllerEnemy::IsMoving() const { return motor && motor->IsMoving(); }

float CAnimatorControllerEnemy::FreezeMod() const {
    auto* agent = dynamic_cast<CAgentAi*>(owner.Get());
    // Half frozen, at 0.5, gives 1 - 0.8 * 0.5 = 0.6.
    return agent ? 1 - freezeSlowdown * agent->FreezeValue : 1;
}
float CAnimatorControllerEnemy::GetMoveSpeedMod() const { return moveAnimSpeedMod * FreezeMod(); }
float CAnimatorControllerEnemy::GetFireSpeedMod() const { return currentFireSpeedMod * FreezeMod(); }

// --- Each frame -----------------------------------------------------------------------------------------------------

void CAnimatorControllerEnemy::OnUpdate() {
    if (!owner)
        return;
    UpdateRotation();
    UpdateHeight();
    if (!anim)
        return;
    // Sent each frame and not just when an action starts, because the freeze value can change in
    // the middle of a clip.
    anim->SetFloat(moveSpeedModHash, GetMoveSpeedMod());
    anim->SetFloat(fireSpeedModHash, GetFireSpeedMod());
}

void CAnimatorControllerEnemy::UpdateRotation() {
    float now = controlledTransform->Euler().y, goal = EulerOf(LookRotation(GetTargetDir())).y;
    float yaw = SmoothDampAngle(now, goal, rotationVelocity, RotationSmoothTime(), Time::SmoothDelta());
    // Pitch and roll are set to 0, so the body stays upright whatever the goal direction is.
    controlledTransform->SetEuler({0, yaw, 0});
    // The turn comes on top of the damped yaw. Without another goal GetTargetDir returns the
    // present direction, so the damping does not pull the body back.
    if (rotateAction && !owner->IsDead())
        controlledTransform->Turn({0, rotateAction->Speed * Time::Delta(), 0});
}

// The dead turn quickly into their fall. A look-at action shortens the time as its deadline comes
// closer: with 0.5 s left it is 0.5 s, or 0.35 s without smoothRotation. The lower limits keep the
// result from going negative after the deadline.
float CAnimatorControllerEnemy::RotationSmoothTime() const {
    if (owner->IsDead())
        return fallRotationSmoothTime;
    if (!lookAtAction)
        return moveLookAtRotationSmoothTime;
    float left = lookAtAction->DesiredFinishTime - Time::SinceLevelLoad();
    return smoothRotation ? std::max(left, 0.05f) : std::max(left - 0.15f, 0.0f);
}

// The order is the priority: the fall direction of the dead, then a look-at target, then the
// direction of movement. With none of them the fighter keeps his present direction.
Vec3 CAnimatorControllerEnemy::GetTargetDir() const {
    if (owner->IsDead())
        return fallDir;
    if (lookAtAction)
        return CUtils::HorizontalVec3(Normalized(lookAtAction->TargetPos - controlledTransform->Position()));
    if (!motor || (!moveAction && !chaseAction && !chargeAction))
        return ForwardDir();
    Vec3 direction = Normalized(motor->Velocity());
    // Near-zero velocity gives no usable direction, so a fighter who is stopped during a move does
    // not snap to some other heading.
    return SqrLength(direction) > 0.1f ? CUtils::HorizontalVec3(direction) : ForwardDir();
}

// During a jump the body follows an arc above the path on the ground. It also lands if a wall stops it before the
// target. If he dies in the air, he drops.
void CAnimatorControllerEnemy::UpdateHeight() {
    // The living start from 0 in each frame and only a running jump lifts them, so the end of a
    // jump needs no reset. A dead body sinks step by step: from a height of 6 it takes 0.2 s.
    yOffset = owner->IsDead() ? MoveTowards(yOffset, 0, dropSpeed * Time::Delta()) : 0;
    if (jumpAction) {
        float distance = Distance(jumpAction->StartPos, jumpAction->TargetPos);
        float traveled = (Time::SinceLevelLoad() - jumpAction->StartTime) * jumpAction->Speed;
        // The smaller of the real distance and the distance planned by time. If a wall holds the
        // fighter back, the planned one still runs down to 0 and brings him to the ground.
        float left = std::min(Distance(owner->Position(), jumpAction->TargetPos), distance - traveled);
        // A jump over 10 units peaks at 8, the limit, when 5 units are left; at 2.5 units left the
        // height is 8 * sin(pi / 4), about 5.7. A jump of no length stays on the ground and avoids
        // a division by zero.
        yOffset = distance > 0 ? std::min(distance, maxJumpHeight) * std::sin(pi * Clamp01(left / distance)) : 0;
    }
    if (std::abs(controlledTransform->LocalPosition().y - yOffset) > 0.01f)
        controlledTransform->SetLocalPosition({0, yOffset, 0});
}

// --- Actions --------------------------------------------------------------------------------------------------------

// Stores the action while it runs, null afterwards.
template <class T> static bool Remember(CAgentAction& action, T*& kept) {
    T* own = action.As<T>();
    if (own)
        kept = action.IsActive() ? own : nullptr;
    // True for a matching type even when the action has just ended, so that the caller can react
    // to the end too.
    return own;
}

void CAnimatorControllerEnemy::AgentActionHandlerOnAgentAction(CAgentAction& action) {
    // Comes before the base class sets IsDead, so that the fall speed and direction are ready when
    // the fall begins.
    if (action.ActionType() == EAgentActionType::Die && action.IsActive())
        PrepareFall();
    CAnimatorControllerBase::AgentActionHandlerOnAgentAction(action);
    if (Remember(action, moveAction))
        return OnMove(moveAction ? &moveAction->AnimSpeedMod : nullptr);
    if (Remember(action, chaseAction))
        return OnMove(chaseAction ? &chaseAction->AnimSpeedMod : nullptr);
    // The test for ended actions comes last on purpose: each Remember before it must first see the
    // end of its action to clear the stored pointer.
    if (Remember(action, lookAtAction) || Remember(action, rotateAction) || Remember(action, chargeAction) ||
        Remember(action, jumpAction) || !action.IsActive())
        return;
    if (action.As<CAgentActionTeleport>()) {
        controlledTransform->SetLocalRotation({}); // face the direction of the teleport
        // Leftover speed from the damping would swing the body away from its new direction.
        rotationVelocity = 0;
    } else if (auto* attack = action.As<CAgentActionRootMotionAttackAi>()) {
        if (anim && !attack->AnimName.empty())
            anim->CrossFade(Hash(attack->AnimName), fade);
        // Reaches the animator in the next OnUpdate, combined with the freeze, and holds until
        // another attack replaces it.
        currentFireSpeedMod = attack->AnimSpeedMod;
    } else if (auto* play = action.As<CAgentActionPlayAnim>())
        PlayState(anim.Get(), *play, fade, play->Layer);
}

void CAnimatorControllerEnemy::PrepareFall() {
    auto* enemy = dynamic_cast<CAgentAi*>(owner.Get());
    if (enemy && enemy->Config->isBoss && anim)
        anim->SetFloat(fallSpeedModHash, bossFallSpeed);
    const Figure* body = anim ? anim->Get<Figure>() : nullptr;
    // Fighters with a static motor or without a Figure fall in the direction they already face.
    const bool canTurn = body && !dynamic_cast<CEnemyMotorStatic*>(motor.Get());
    fallDir = canTurn ? FallDirection(*body, owner->Position(), ForwardDir()) : ForwardDir();
    rotationVelocity = 0;
}

// When the movement ends, the last speed is kept and just IsMoving is cleared.
void CAnimatorControllerEnemy::OnMove(const float* animSpeedMod) {
    if (animSpeedMod)
        moveAnimSpeedMod = *animSpeedMod;
    if (anim)
        anim->SetBool(isMovingHash, animSpeedMod != nullptr);
}

void CAnimatorControllerEnemy::PlayState(Animator* animator, const CAgentActionPlayAnim& action, float fade, int layer,
                                         float time) {
    if (!animator)
        return;
    // Set before the crossfade, so the new state starts at its own speed. Without a hash the
    // animator's parameters stay as they are.
    if (action.AnimSpeedModificatorHash)
        animator->SetFloat(*action.AnimSpeedModificatorHash, action.SpeedOfModificatedProperty);
    animator->CrossFade(Hash(action.AnimName), fade, layer, time);
}

void CAnimatorControllerEnemy::anim_OnAnimEvent(int event) {
    if (auto* enemy = dynamic_cast<CAgentEnemy*>(owner.Get()))
        enemy->PlaySoundFromAnim(event);
}
