/*
 * Walks a fighter in a straight line by moving its CharacterController a step per frame. OnUpdate
 * first lets the knockback fade, then Move adds up the walk, a sidestep, the knockback and a pull
 * to the ground. The controller reports contacts to OnTouched, which gives up the target or sets a
 * sidestep for the next Move. Distances are measured from currentPos, a copy of the position that
 * Move and SetTargetPos refresh. A charge is a routine that moves the controller itself, and Move
 * does nothing meanwhile.
 */
#include "ai/motors/CEnemyMotorManual.h"
#include "ai/CAgentEnemy.h"
#include "battle/Battle.h"
#include "battle/CObjectLayer.h"
#include "battle/grid/IIHaveCollider.h"
#include "engine/CUtils.h"
#include "platform/physics/CharacterController.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyMotorManual, CEnemyMotorBase)
    FIELDS(moveSpeed)
END

constexpr float pull = 10; // downward speed that keeps it on the ground, in units per second

void CEnemyMotorManual::Init(CAgentAi* newOwner) {
    CEnemyMotorBase::Init(newOwner);
    charController = Get<CharacterController>();
    Require(charController.Get(), "A manual motor needs a CharacterController beside it");
    charController->SetPushesOut(false);
    charController->Touched().Add(Bind<&CEnemyMotorManual::OnTouched>(this));
    float radius = newOwner->CollisionOwner() ? newOwner->CollisionOwner()->Radius() : 0;
    // Squared, because it is compared with squared distances: with a radius of 0.5 the fighter has
    // arrived within 0.5 of its target, stored as 0.25.
    stoppingDistanceSqrt = radius * radius;
}

void CEnemyMotorManual::OnUpdate() {
    float dt = Time::Delta();
    // Smoothed twice: the target strength fades to zero, and the current one follows it more
    // quickly. A push therefore swells and fades instead of starting with a jerk.
    targetExternalForce = SmoothDamp(targetExternalForce, 0, targetExternalForceDamp, 0.15f, dt);
    currentExternalForce = SmoothDamp(currentExternalForce, targetExternalForce, currentExternalForceDamp, 0.04f, dt);
    // The damped strength only creeps towards zero, so a small rest counts as none.
    if (IsMoving() || currentExternalForce > 0.1f)
        Move();
}

void CEnemyMotorManual::Move() {
    if (!charController || !charController->IsEnabled() || charge.IsRunning())
        return;
    float dt = Time::Delta();
    Vec3 offset = CUtils::HorizontalVec3(targetPos - currentPos);
    // Never longer than the way left: at speed 4 and a frame of 0.05 seconds the step is 0.2, but
    // 0.1 if the target is that near.
    float step = std::min(dt * moveSpeed, Length(offset));
    lastVelocity = Normalized(offset) * step;

    Vec3 base = lastVelocity * SpeedMod();
    // A sidestep changes the direction, but never makes the movement longer.
    Vec3 desired = base + steeringForce;
    // Used up in one frame. Cleared before the controller moves, since a contact during that move
    // may set it again.
    steeringForce = {};
    // A step of 0.2 with an equal sidestep at a right angle would be about 0.28 long; it is cut
    // back to 0.2.
    if (Length(desired) > Length(base))
        desired = Normalized(desired) * Length(base);

    // The walk already contains the frame time; knockback and pull are per second and get it here.
    charController->Move(CUtils::HorizontalVec3(desired) + currentExternalForceDir * (dt * currentExternalForce) +
                         Vec3{0, -pull * dt, 0});
    // Read back, because an obstacle may have stopped the controller short.
    currentPos = Position();
}

void CEnemyMotorManual::OnTouched(SceneObject* touched, Vec3 point, Vec3 normal) {
    if (!touched || !owner)
        return;
    if (touched->Layer() != CObjectLayer::Ground()) {
        // Its own position as the target ends the walk, so that it doesn't keep pushing against
        // the obstacle.
        SetTargetPos(owner->Position());
        currentExternalForceDamp = 0;
        // A knockback of 20 goes on with 6 after the hit.
        targetExternalForce *= 0.3f;
        owner->BlackBoard.lastStaticCollisionHitNormal = normal;
        owner->BlackBoard.manualMoveFailedByCollision = true;
    } else if (touched->Get<CAgentEnemy>() &&
               Dot(Normalized(point - owner->Position()), Normalized(lastVelocity)) > 0.65f) {
        // The last step turned by a right angle on the floor: (0, 0, 1) becomes (1, 0, 0).
        steeringForce = {lastVelocity.z, lastVelocity.y, -lastVelocity.x};
    }
}

void CEnemyMotorManual::AddForce(Vec3 force) {
    // The newest push sets the direction for whatever strength is left of earlier ones.
    currentExternalForceDir = Normalized(CUtils::HorizontalVec3(force));
    // A push of 20 on top of 30 gives 40, the limit, not 50.
    targetExternalForce = std::min(targetExternalForce + Length(CUtils::HorizontalVec3(force)), MAX_EXTERNAL_FORCE);
    targetExternalForceDamp = currentExternalForceDamp = 0;
}

void CEnemyMotorManual::OnCollision(IIHaveCollider& causer) {
    CAgent* hero = CurrentBattle::Hero();
    if (!hero || causer.CollisionOwner() != hero || !owner || !owner->CollisionOwner() || !charController)
        return;
    Vec3 away = CUtils::HorizontalVec3(Position() - hero->Position());
    // Radii of 0.5 and 0.6 at a distance of 0.9 overlap by 0.2; at 60 frames per second half of
    // that is cleared per frame. Expects touching circles: a negative overlap would pull the
    // fighter towards the hero.
    float overlap = causer.Radius() + owner->CollisionOwner()->Radius() - Length(away);
    // At low frame rates it leaves the whole overlap in one frame, but never moves further.
    charController->Move(Normalized(away) * (overlap * std::min(30 * Time::Delta(), 1.0f)));
}

void CEnemyMotorManual::Teleport(Vec3 position, Quat rotation) {
    if (charController)
        charController->SetEnabled(false);
    CEnemyMotorBase::Teleport(position, rotation);
    // After the base has moved it, because this also copies the new position to currentPos.
    SetTargetPos(position);
    currentExternalForce = targetExternalForce = 0;
    currentExternalForceDir = {};
    if (charController)
        charController->SetEnabled(true);
}

// The square is the measured value here and the root is derived from it. Both need overriding: the
// base squares GetRemainingDistance, so the two would call each other without end.
float CEnemyMotorManual::GetRemainingDistance() const { return std::sqrt(GetRemainingDistanceSqrt()); }
float CEnemyMotorManual::GetRemainingDistanceSqrt() const {
    Vec3 offset = CUtils::HorizontalVec3(targetPos - currentPos);
    return Dot(offset, offset);
}
bool CEnemyMotorManual::IsInTargetDestination() const {
    // A blocked motor never counts as arrived.
    return CanMove() && GetRemainingDistanceSqrt() < stoppingDistanceSqrt;
}

void CEnemyMotorManual::SetTargetPos(Vec3 position) {
    targetPos = position;
    // A charge or a push out of the hero doesn't update the copy, so it may be out of date.
    currentPos = Position();
}

void CEnemyMotorManual::DoCharge(Vec3 target, float duration) {
    StopCharge();
    charge = StartRoutine(Charge(target, duration));
}
void CEnemyMotorManual::StopCharge() {
    if (charge.IsRunning())
        StopRoutine(charge);
}
Routine CEnemyMotorManual::Charge(Vec3 target, float duration) {
    Vec3 offset = target - Position();
    Vec3 velocity = duration > 0 ? Normalized(CUtils::HorizontalVec3(offset)) * (Length(offset) / duration) : Vec3{};
    for (float time = 0; time < duration;) {
        const float dt = owner->DeltaTime(); // shorter while frozen
        // Time and movement use the same dt, so a freeze prolongs the charge without shortening
        // its way.
        time += dt;
        lastVelocity = velocity * dt; // the fighter faces the direction of its charge
        charController->Move(lastVelocity);
        co_await NextFrame();
    }
}
