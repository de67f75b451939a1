/*
 * Moves a fighter by two separate means. Walking goes from the PathSeeker's waypoints through
 * FollowPath to a goal for the Avoidance, whose step Update2 adds to the position. Knockbacks and
 * charges are velocities of the NavAgent, which OnUpdate fades unless a charge is running. Init
 * has to come first, since it fetches these three components.
 */
#include "ai/motors/CEnemyMotorGraphNav.h"
#include "ai/CAgentAi.h"
#include "platform/maths/Random.h"
#include "platform/navigation/Avoidance.h"
#include "platform/navigation/NavAgent.h"
#include "platform/navigation/Navigation.h"
#include "platform/navigation/PathSeeker.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyMotorGraphNav, CEnemyMotorBase)
    FIELDS(moveNextDist, slowdownDistance, maxSpeed, repathRate)
END

constexpr float grip = 40;

void CEnemyMotorGraphNav::Init(CAgentAi* newOwner) {
    navAgent = Get<NavAgent>();
    seeker = Get<PathSeeker>();
    controller = Get<Avoidance>();
    Require(navAgent && seeker && controller, "This motor needs a NavAgent, a PathSeeker and an Avoidance beside it");
    CEnemyMotorBase::Init(newOwner);
}

void CEnemyMotorGraphNav::OnUpdate() {
    if (!navAgent)
        return;
    navAgent->SetSpeed(currentSpeed * SpeedMod());
    // A charge sets its own velocity in each frame, so it isn't faded. At a grip of 40, a
    // knockback of 20 units per second is gone after half a second.
    if (!charge.IsRunning() && navAgent->Velocity() != Vec3{}) // a knockback fades
        navAgent->SetVelocity(MoveTowards(navAgent->Velocity(), {}, grip * Time::Delta()));
    Update2();
}

// While the motor is blocked it only comes to a stop.
void CEnemyMotorGraphNav::Update2() {
    // One search at a time: a slow one delays the next instead of piling up. Searches go on while
    // the motor is blocked.
    if (!seeker->IsSearching() && Time::SinceStart() >= nextRepath)
        RecalculatePath();
    if (path && CanMove())
        FollowPath();
    else
        controller->SetGoal(Position(), maxSpeed, maxSpeed);
    const Vec3 step = controller->Step(Position(), Time::Delta());
    // Time may stand still, and the step must not be divided by zero then.
    walking = Time::Delta() > 0 ? step / Time::Delta() : Vec3{};
    GetTransform().SetPosition(Position() + step);
}

float CEnemyMotorGraphNav::PlaneDistance(Vec3 a, Vec3 b) const {
    return Distance(controller->ToPlane(a), controller->ToPlane(b));
}

void CEnemyMotorGraphNav::FollowPath() {
    const std::vector<Vec3>& points = path->points;
    Vec3 position = Position();
    // The segment being followed starts at the waypoint before pathIndex, and OnPathComplete may
    // leave the index at 0. A stored path has at least two points, so 1 is valid.
    pathIndex = std::max<size_t>(pathIndex, 1);
    // Stops at the last waypoint, which stays the end of the segment however near it is.
    while (pathIndex + 1 < points.size() && PlaneDistance(position, points[pathIndex]) < moveNextDist)
        pathIndex++;

    Vec3 from = points[pathIndex - 1], to = points[pathIndex];
    float share = Navigation::LeavesCircle(controller->ToPlane(from), controller->ToPlane(to),
                                           controller->ToPlane(position), moveNextDist);
    Vec3 ahead = Lerp(from, to, share);
    // For waypoints at 0, 4 and 10 on a line, the fighter at 2 and ahead at 3, this is 1 + 1, and
    // the loop adds 6: 8 units to go.
    float remaining = PlaneDistance(ahead, position) + PlaneDistance(ahead, to);
    for (size_t i = pathIndex; i + 1 < points.size(); i++)
        remaining += PlaneDistance(points[i], points[i + 1]);

    // With a slowdownDistance of 1, half a unit before the end gives half the speed. Zero switches
    // the slowdown off and must not be divided by.
    float speed = maxSpeed * SpeedMod() * (slowdownDistance > 0 ? Clamp01(remaining / slowdownDistance) : 1);
    // Only the direction comes from ahead; the goal lies as far off as the rest of the path is
    // long, 8 units in the example above.
    controller->SetGoal(position + Normalized(ahead - position) * remaining, speed, maxSpeed);
}

void CEnemyMotorGraphNav::RecalculatePath() {
    // The random factor lies between 0.5 and 1.5, so that fighters created together don't keep
    // searching in the same frame.
    nextRepath = Time::SinceStart() + repathRate * (Random::Value() + 0.5f);
    // The old path stays in use until the result arrives.
    seeker->Search(Position(), targetPos, [this](std::shared_ptr<NavPath> found) { OnPathComplete(std::move(found)); });
}

// Starts at the first waypoint that isn't behind the fighter.
void CEnemyMotorGraphNav::OnPathComplete(std::shared_ptr<NavPath> found) {
    pathIndex = 0;
    // A failed search or a single point leaves no segment to follow. The old path is dropped too,
    // and the fighter comes to a stop.
    path = found && !found->failed && found->points.size() > 1 ? std::move(found) : nullptr;
    if (!path)
        return;
    const std::vector<Vec3>& points = path->points;
    // The product is positive once the fighter has passed a waypoint in the direction of the next,
    // as it may have done during the search. Without this it would turn back first.
    while (pathIndex + 1 < points.size() &&
           Dot(Position() - points[pathIndex], points[pathIndex + 1] - points[pathIndex]) > 0)
        pathIndex++;
}

// Of a knockback or charge, else of its own movement: the fighter faces this direction.
Vec3 CEnemyMotorGraphNav::Velocity() const {
    const Vec3 pushed = navAgent ? navAgent->Velocity() : Vec3{};
    return pushed != Vec3{} ? pushed : walking;
}

void CEnemyMotorGraphNav::SetCanMove(CBlockers::Hold& blocker, bool state) {
    CEnemyMotorBase::SetCanMove(blocker, state);
    // Asks CanMove instead of using state, because another holder may still block the motor.
    navAgent->SetStopped(!CanMove());
}
void CEnemyMotorGraphNav::AddForce(Vec3 force) { navAgent->SetVelocity(navAgent->Velocity() + force); }

void CEnemyMotorGraphNav::Teleport(Vec3 position, Quat rotation) {
    CEnemyMotorBase::Teleport(position, rotation);
    navAgent->SetEnabled(true);
    navAgent->Warp(position);
    path = nullptr; // it started at the old position
}

float CEnemyMotorGraphNav::GetRemainingDistance() const { return navAgent->Remaining(); }
bool CEnemyMotorGraphNav::IsMoving() const {
    return navAgent && navAgent->IsOnMesh() && !navAgent->IsStopped() && (navAgent->HasPath() || navAgent->IsPending());
}

void CEnemyMotorGraphNav::DoCharge(Vec3 chargeTarget, float duration) {
    StopCharge();
    charge = StartRoutine(Charge(chargeTarget, duration));
}
void CEnemyMotorGraphNav::StopCharge() {
    if (charge.IsRunning())
        StopRoutine(charge);
    // Also without a charge, so this ends a knockback as well.
    navAgent->SetVelocity({});
}
Routine CEnemyMotorGraphNav::Charge(Vec3 chargeTarget, float duration) {
    Vec3 offset = chargeTarget - Position();
    // A duration of 0 skips the loop, and with it the division. 6 units in 0.5 seconds give 12
    // units per second; at the end OnUpdate fades that speed.
    for (float time = 0; time < duration;) {
        time += Time::Delta();
        navAgent->SetVelocity(offset / duration);
        co_await NextFrame();
    }
}
