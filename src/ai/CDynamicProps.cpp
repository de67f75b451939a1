/*
 * Walks an animal between authored waypoints in physics steps. While the waypoint is farther than
 * the accepted distance, each step turns the animal and sets its velocity. Once near, it stops,
 * may hide or reappear, and counts down a random rest before the next waypoint is chosen. The
 * animator's walking flag doubles as the state that tells arriving from resting.
 */
#include "ai/CDynamicProps.h"
#include "platform/animation/Animator.h"
#include "platform/animation/Hash.h"
#include "platform/maths/Random.h"
#include "platform/physics/ConstantMotion.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CDynamicProps, CExtendedBehaviour)
    FIELDS(acceptableDistance, minWaitTime, maxWaitTime, moveSpeed, moveRandom, canHide, hideChance, waypoints)
END

constexpr int isWalking = Hash("isWalking"), appear = Hash("Appear"), disappear = Hash("Disappear");

// Must run before OnEnable, which puts the animal back to this position.
void CDynamicProps::OnCreate() { spawnPosition = GetTransform().LocalPosition(); }
void CDynamicProps::OnEnable() { GetTransform().SetLocalPosition(spawnPosition); }

void CDynamicProps::OnStart() {
    animator = Get<Animator>();
    rigidBody = Get<ConstantMotion>();
    RollWaitTime();
    NextWaypoint();
}

void CDynamicProps::RollWaitTime() { waitTime = Random::Range(minWaitTime, maxWaitTime); }

void CDynamicProps::NextWaypoint() {
    int count = static_cast<int>(waypoints.size());
    if (count == 0)
        return;
    // The index starts at -1, so ordered movement begins with waypoint 0; with three waypoints it
    // goes 0, 1, 2, 0. A random pick can repeat the current waypoint, which just means another
    // rest.
    waypointIndex = moveRandom ? Random::Range(0, count) : (waypointIndex + 1) % count;
    currentWaypoint = waypoints[static_cast<size_t>(waypointIndex)];
}

void CDynamicProps::OnPhysicsStep() {
    if (!currentWaypoint || !animator || !rigidBody)
        return;
    if (Distance(Position(), currentWaypoint->Position()) > acceptableDistance)
        return Move();
    // Holds only in the first step after arrival, so hiding is rolled once per stop.
    if (animator->GetBool(isWalking))
        StopMoving();
    if (waitTime < 0) {
        NextWaypoint();
        RollWaitTime();
    }
    waitTime -= Time::Delta();
}

void CDynamicProps::Move() {
    ChangeRotation(currentWaypoint->Position());
    rigidBody->SetVelocity(GetTransform().Forward() * moveSpeed);
    if (!animator->GetBool(isWalking))
        animator->SetBool(isWalking, true);
}

void CDynamicProps::ChangeRotation(Vec3 targetPosition) {
    Quat wanted = LookRotation(targetPosition - Position());
    wanted.x = wanted.z = 0; // rotate around the vertical axis only
    GetTransform().SetRotation(Slerp(GetTransform().Rotation(), wanted, Time::Delta() * 8));
}

void CDynamicProps::StopMoving() {
    animator->SetBool(isWalking, false);
    rigidBody->SetVelocity({});
    if (canHide)
        HandleHiding();
}

void CDynamicProps::HandleHiding() {
    // A hidden animal reappears at its next stop without a roll; a visible one hides with
    // probability hideChance.
    if (!isHidden && Random::Value() >= hideChance)
        return;
    animator->Play(isHidden ? appear : disappear);
    isHidden = !isHidden;
}
