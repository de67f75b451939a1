/*
 * Leaves path finding and walking to a NavAgent: SetTargetPos gives it the destination and
 * OnUpdate the speed. Knockbacks, charges and leaps set the agent's velocity directly. Charges and
 * leaps are routines that drop the path first, and FadePush leaves the velocity alone while one of
 * them runs. Init has to come first, as the other methods use the agent it fetches.
 */
#include "ai/motors/CEnemyMotorNavmesh.h"
#include "agents/actions/CAgentActionJumpAi.h"
#include "ai/CAgentAi.h"
#include "platform/navigation/NavAgent.h"
#include "platform/scene/Time.h"

DESCRIBE(CEnemyMotorNavmesh, CEnemyMotorBase)
END

constexpr float longestPush = 0.25f; // seconds

void CEnemyMotorNavmesh::Init(CAgentAi* newOwner) {
    navAgent = Get<NavAgent>();
    Require(navAgent.Get(), "This motor needs a NavAgent beside it");
    CEnemyMotorBase::Init(newOwner);
}

void CEnemyMotorNavmesh::OnUpdate() {
    if (!navAgent)
        return;
    navAgent->SetSpeed(currentSpeed * SpeedMod());
    FadePush();
}

// A fighter with a path returns to it by itself; one without would keep sliding.
void CEnemyMotorNavmesh::FadePush() {
    bool isSteered = navAgent->HasPath() && !navAgent->IsStopped();
    // pushFade is the speed lost per second; 0 means that there is no push to fade.
    if (pushFade <= 0 || charge.IsRunning() || jump.IsRunning())
        return;
    Vec3 velocity = navAgent->Velocity();
    float speed = Length(velocity), left = speed - pushFade * Time::Delta();
    if (isSteered || speed <= 0) {
        pushFade = 0;
        return;
    }
    // Only the length shrinks, not the direction. A push of 10 loses 40 per second, so a frame of
    // 0.05 seconds leaves 8.
    navAgent->SetVelocity(left > 0 ? velocity * (left / speed) : Vec3{});
}

Vec3 CEnemyMotorNavmesh::Velocity() const { return navAgent ? navAgent->Velocity() : Vec3{}; }

void CEnemyMotorNavmesh::SetTargetPos(Vec3 position) {
    if (owner && owner->IsDead())
        return;
    // Kept even when the fighter is off the mesh, where the agent isn't sent anywhere.
    targetPos = position;
    if (navAgent->IsOnMesh())
        navAgent->GoTo(position);
}

void CEnemyMotorNavmesh::Teleport(Vec3 position, Quat rotation) {
    CEnemyMotorBase::Teleport(position, rotation);
    pushFade = 0;
    navAgent->SetEnabled(true);
    navAgent->Warp(position);
}

void CEnemyMotorNavmesh::SetCanMove(CBlockers::Hold& blocker, bool state) {
    CEnemyMotorBase::SetCanMove(blocker, state);
    // The other holders count too: releasing one block must not start the agent while another
    // remains.
    navAgent->SetStopped(!CanMove());
}

void CEnemyMotorNavmesh::AddForce(Vec3 force) {
    Vec3 velocity = navAgent->Velocity() + force;
    float speed = Length(velocity);
    // The limit applies to the sum with the present velocity: 30 plus 20 in the same direction is
    // scaled from 50 to 40.
    if (speed > MAX_EXTERNAL_FORCE)
        velocity = velocity * (MAX_EXTERNAL_FORCE / speed);
    navAgent->SetVelocity(velocity);
    // Speed still holds the value before the limit. Dividing by the longest time makes weak and
    // strong pushes fade equally long: 40 / 0.25 is a loss of 160 per second.
    pushFade = std::min(speed, MAX_EXTERNAL_FORCE) / longestPush;
}

float CEnemyMotorNavmesh::GetRemainingDistance() const {
    // The path ends before the target, so the fighter counts as arrived instead of trying forever.
    if (navAgent->IsPartial())
        return 0;
    // Without a path the distance is unknown; a large number keeps it from counting as arrived.
    return navAgent->HasPath() ? navAgent->Remaining() : 9999;
}
bool CEnemyMotorNavmesh::IsInTargetDestination() const {
    // While a path is being searched, the distance says nothing about the new target.
    return !navAgent->IsPending() && GetRemainingDistance() < 0.5f;
}
bool CEnemyMotorNavmesh::IsMoving() const {
    return navAgent && navAgent->IsOnMesh() && !navAgent->IsStopped() && (navAgent->HasPath() || navAgent->IsPending());
}

// --- Charges and leaps ----------------------------------------------------------------------------------------------

void CEnemyMotorNavmesh::Stop(RoutineHandle& routine) {
    // If nothing is running, the velocity may belong to a knockback and is left alone.
    if (!routine.IsRunning())
        return;
    StopRoutine(routine);
    navAgent->SetVelocity({});
}

void CEnemyMotorNavmesh::DoCharge(Vec3 target, float duration) {
    StopCharge();
    charge = StartRoutine(Charge(target, duration));
}
Routine CEnemyMotorNavmesh::Charge(Vec3 target, float duration) {
    // Otherwise the agent would steer back to its path. Nothing here restores it, so walking on
    // takes a new SetTargetPos.
    navAgent->ClearPath();
    Vec3 start = Position(), offset = target - start;
    float distance = Length(offset);
    Vec3 velocity = duration > 0 ? Normalized(offset) * (distance / duration) : Vec3{};
    for (float time = 0; time < duration;) {
        const float dt = owner->DeltaTime(); // shorter while frozen
        time += dt;
        // The agent moves by the full frame time, so the velocity is scaled instead: with 0.01 of
        // 0.02 seconds for the owner it is halved.
        navAgent->SetVelocity(Time::Delta() > 0 ? velocity * (dt / Time::Delta()) : velocity);
        // Stops before a step that would reach or pass the end: with 5.8 of 6 units done and a
        // step of 0.3 it ends here, a little short.
        if (Distance(start, Position() + velocity * dt) >= distance)
            break;
        co_await NextFrame();
    }
    navAgent->SetVelocity({});
}

void CEnemyMotorNavmesh::DoJump(CAgentActionJumpAi& action) {
    StopJump();
    jump = StartRoutine(Jump(&action));
}
// The action lives longer than the leap: its end stops the leap.
Routine CEnemyMotorNavmesh::Jump(CAgentActionJumpAi* action) {
    navAgent->ClearPath();
    Vec3 offset = action->TargetPos - action->StartPos;
    float left = Length(offset);
    // A speed of 0 would never use up the distance, and the routine would not end.
    while (left > 0 && action->Speed > 0) {
        // A long frame must not carry it past its target.
        const float step = std::min(action->Speed * Time::Delta(), left);
        // With 0.1 left, a speed of 10 and a frame of 0.02 seconds, the step is 0.1 instead of 0.2
        // and the velocity 5.
        navAgent->SetVelocity(Time::Delta() > 0 ? Normalized(offset) * (step / Time::Delta()) : Vec3{});
        left -= step;
        co_await NextFrame();
    }
    // Reached only when the leap runs to its end; a routine stopped earlier doesn't report the
    // distance as travelled.
    action->SetDistanceTraveled();
    navAgent->SetVelocity({});
}
