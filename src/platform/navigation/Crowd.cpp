/*
 * Moves the enabled agents over the navigation mesh, once per frame in Step. Step takes over the
 * agents' settings, puts those without a surface on a mesh, searches pending paths, then runs
 * StepAll in short steps and writes the positions to the objects. The methods of NavAgent mostly
 * change the state in CrowdAgent, which the next Step acts on; Warp and OnEnable place the agent
 * at once. Agents are also in the list of moving obstacles, through which they and Avoidance
 * components see each other.
 */
#include "platform/navigation/Crowd.h"
#include "platform/navigation/MovingObstacle.h"
#include "platform/navigation/NavAgent.h"
#include "platform/navigation/NavMesh.h"
#include "platform/navigation/NavSurface.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include <recastnavigation/DetourNavMeshQuery.h>
#include <recastnavigation/DetourPathCorridor.h>

DESCRIBE(NavAgent, Component)
    FIELDS(speed, velocity, stopped, radius, height, priority, areas, movesObject)
END

// The state of an agent on the mesh.
struct CrowdAgent : MovingObstacle {
    // GoTo makes it Pending; FindPath turns that into Found, or None if there is no route. Found
    // falls back to Pending when the surface goes away or other code moves the object.
    enum PathState : uint8_t { None, Pending, Found };

    CrowdAgent() { corridor.init(256); }
    // Drops the corridor's path but leaves pathState alone, so callers that had a path must set
    // it.
    void MoveTo(NavSurface* newSurface, const NavSurface::Location& newLocation) {
        surface = newSurface;
        position = next = newLocation.point;
        corridor.reset(newLocation.polygon, &position.x);
    }
    NavSurface::Location Now() const { return {corridor.getFirstPoly(), position}; }

    // Not owned. Null while off the mesh, and cleared by OnSurfaceDeleted before the surface is
    // destroyed.
    NavSurface* surface = nullptr;
    dtPathCorridor corridor;
    // Kept as it was requested, so that the path can be searched again on another surface.
    Vec3 goal;
    Vec3 next;            // position after this step
    Vec3 lastSetPosition; // position that the crowd gave its object last
    PathState pathState = None;
    bool isPartial = false;
    bool isDriven = false;      // moves with a velocity that code has set
    bool isVelocityNew = false; // that velocity was set since the last step
};

namespace {
constexpr float reach = 2; // largest distance from an object to its position on the mesh
constexpr float arrivalDistance = 0.01f;
constexpr float longestStep = 0.05f; // seconds

std::vector<NavAgent*> agents;
// Scratch memory for Remaining, refilled by each call that has a path.
std::vector<Vec3> corners;
} // namespace

void Crowd::Add(NavAgent& agent) {
    // The static's initializer runs once, so Step is registered with the first agent and not
    // again.
    static const bool isRegistered [[maybe_unused]] = (Frame::Add(Phase::Crowds, Step), true);
    agents.push_back(&agent);
    MovingObstacle::All().push_back(agent.crowdAgent.get());
}
void Crowd::Remove(NavAgent& agent) {
    std::erase(agents, &agent);
    std::erase(MovingObstacle::All(), agent.crowdAgent.get());
}

void Crowd::OnSurfaceDeleted(const NavSurface& surface) {
    for (NavAgent* agent : agents)
        if (CrowdAgent& crowdAgent = *agent->crowdAgent; crowdAgent.surface == &surface) {
            crowdAgent.surface = nullptr;
            // The corridor's polygons belong to the deleted surface, so a found path must be
            // searched again. The next Step first looks for another surface.
            crowdAgent.pathState = crowdAgent.pathState == CrowdAgent::None ? CrowdAgent::None : CrowdAgent::Pending;
        }
}

Vec3 Crowd::ApproachVelocity(const Vec3& now, const Vec3& desired, float dt) {
    Vec3 change = desired - now;
    // The change has a part proportional to the difference and a constant one, which lets it
    // arrive instead of creeping closer forever. With a difference of 3 and a dt of 0.02, it is
    // (20 + 10) * 0.02 = 0.6. Equal velocities return early, before the division by length.
    float length = Length(change), most = (length / 0.15f + 10) * dt;
    return length <= most ? desired : now + change * (most / length);
}

bool Crowd::PlaceOnMesh(NavAgent& agent, const Vec3& position) {
    CrowdAgent& crowdAgent = *agent.crowdAgent;
    const NavMesh::Found found = NavMesh::Nearest(position, reach, agent.areas);
    crowdAgent.surface = nullptr;
    // Set even if no mesh is near, because other agents avoid this one by its position.
    crowdAgent.position = position;
    if (found.surface)
        crowdAgent.MoveTo(found.surface, found.location);
    return found.surface;
}

void Crowd::FindPath(NavAgent& agent) {
    CrowdAgent& crowdAgent = *agent.crowdAgent;
    // Both early returns below leave the agent without a path. The caller makes sure that there is
    // a surface.
    crowdAgent.pathState = CrowdAgent::None;
    auto goal = crowdAgent.surface->Nearest(crowdAgent.goal, 5, agent.areas);
    if (!goal.polygon)
        return;
    auto route = crowdAgent.surface->Find(crowdAgent.Now(), goal, agent.areas);
    if (route.polygons.empty())
        return;
    // The route's end, not the requested goal, becomes the corridor's target; Remaining measures
    // up to it.
    crowdAgent.corridor.setCorridor(&route.end.x, route.polygons.data(), static_cast<int>(route.polygons.size()));
    crowdAgent.isPartial = route.isPartial;
    crowdAgent.pathState = CrowdAgent::Found;
}

// The velocity along the path, without avoiding others.
Vec3 Crowd::DesiredVelocity(NavAgent& agent, float dt) {
    CrowdAgent& crowdAgent = *agent.crowdAgent;
    // A zero velocity lets the agent brake gradually in StepAll. It then no longer steers around
    // others, but MoveApart still shifts it.
    if (crowdAgent.pathState != CrowdAgent::Found || agent.stopped)
        return {};
    constexpr int most = 3;
    Vec3 ahead[most];
    uint8_t flags[most];
    dtPolyRef polygons[most];
    const dtQueryFilter& filter = NavSurface::Filter(agent.areas);
    int count =
        crowdAgent.corridor.findCorners(&ahead[0].x, flags, polygons, most, &crowdAgent.surface->Query(), &filter);
    if (count == 0)
        return {};
    // Occasionally look for a shortcut.
    if ((Time::Frame() + agent.Id()) % 8 == 0)
        crowdAgent.corridor.optimizePathVisibility(&ahead[std::min(1, count - 1)].x, 15, &crowdAgent.surface->Query(),
                                                   &filter);

    Vec3 first = ahead[0] - crowdAgent.position;
    first.y = 0;
    float distance = Length(first);
    if (distance < 1e-4f)
        return {};
    // This corner is the end of the path, so the speed is limited to land on it: 0.05 away with a
    // dt of 0.05, it is 1.
    if (count == 1)
        return first * (std::min(agent.speed, distance / dt) / distance);
    // Cut the corner instead of touching it.
    Vec3 second = ahead[1] - crowdAgent.position;
    second.y = 0;
    // Subtracting part of the second direction leans the heading to the outer side of the turn.
    // With corners at (0, 0, 2) and (2, 0, 2) from here, (0, 0, 1) becomes about (-0.48, 0, 0.88).
    // The lean shrinks over the last unit before the corner.
    Vec3 direction = Normalized(first / distance - Normalized(second) * (std::min(distance, 1.0f) * 0.5f));
    return direction * agent.speed;
}

// Separates agents that overlap; each moves by its share.
void Crowd::MoveApart() {
    // Reads `position` but changes only `next`, so the result doesn't depend on the order of the
    // agents.
    for (NavAgent* agent : agents) {
        CrowdAgent& crowdAgent = *agent->crowdAgent;
        if (!crowdAgent.surface || crowdAgent.isFixed)
            continue;
        Vec3 shift;
        for (const MovingObstacle* other : MovingObstacle::All()) {
            Vec3 offset = crowdAgent.position - other->position;
            float minDistance = crowdAgent.radius + other->radius;
            float square = offset.x * offset.x + offset.z * offset.z;
            if (square >= minDistance * minDistance || other->owner == crowdAgent.owner ||
                std::abs(offset.y) > std::max(crowdAgent.height, other->height))
                continue;
            float gap = std::sqrt(square);
            offset.y = 0;
            // At the same position, the ids decide who goes where.
            Vec3 away =
                gap > 1e-3f ? offset / gap : Vec3{crowdAgent.owner->Id() < other->owner->Id() ? 1.0f : -1.0f, 0, 0};
            // Two agents of radius 0.5 and equal priority that are 0.6 apart overlap by 0.4, so
            // each moves 0.2. Next to a fixed one, the agent moves the whole 0.4.
            shift += away * ((minDistance - gap) * crowdAgent.ShareOfAvoidance(*other));
        }
        // In a dense group the shifts add up; one step moves an agent by no more than its radius.
        float length = Length(shift);
        crowdAgent.next += length > crowdAgent.radius ? shift * (crowdAgent.radius / length) : shift;
    }
}

void Crowd::MoveOnMesh(NavAgent& agent) {
    CrowdAgent& crowdAgent = *agent.crowdAgent;
    if (crowdAgent.next != crowdAgent.position) {
        dtNavMeshQuery& query = crowdAgent.surface->Query();
        // The corridor slides the move along the mesh's borders, so neither a velocity nor
        // MoveApart can push the agent off it.
        crowdAgent.corridor.movePosition(&crowdAgent.next.x, &query, &NavSurface::Filter(agent.areas));
        const float* position = crowdAgent.corridor.getPos();
        crowdAgent.position = {position[0], position[1], position[2]};
        query.getPolyHeight(crowdAgent.corridor.getFirstPoly(), position, &crowdAgent.position.y);
        // Without a path, the corridor would collect the polygons passed on the way; one is enough
        // to know where the agent is.
        if (crowdAgent.pathState != CrowdAgent::Found)
            crowdAgent.corridor.reset(crowdAgent.corridor.getFirstPoly(), &crowdAgent.position.x);
        crowdAgent.next = crowdAgent.position;
    }
}

void Crowd::StepAll(float dt) {
    for (NavAgent* agent : agents) {
        CrowdAgent& crowdAgent = *agent->crowdAgent;
        if (!crowdAgent.surface || crowdAgent.isFixed)
            continue;
        // A velocity just set applies for the whole frame, even with a path. After that it
        // persists only without a path; otherwise the agent eases back to the path's velocity.
        bool isDriven = crowdAgent.isVelocityNew || (crowdAgent.isDriven && crowdAgent.pathState == CrowdAgent::None);
        if (!isDriven)
            agent->velocity =
                ApproachVelocity(agent->velocity, crowdAgent.AvoidOthers(DesiredVelocity(*agent, dt)), dt);
        // AvoidOthers of the other agents reads this copy.
        crowdAgent.velocity = agent->velocity;
        crowdAgent.next = crowdAgent.position + agent->velocity * dt;
    }
    // Needs `next` of all agents, and MoveOnMesh must follow, since it confines the shifted
    // positions to the mesh.
    MoveApart();
    for (NavAgent* agent : agents)
        if (agent->crowdAgent->surface && !agent->crowdAgent->isFixed)
            MoveOnMesh(*agent);
}

void Crowd::Step() {
    float dt = Time::Delta();
    if (dt <= 0 || agents.empty())
        return;
    for (NavAgent* agent : agents) {
        CrowdAgent& crowdAgent = *agent->crowdAgent;
        crowdAgent.radius = agent->radius;
        crowdAgent.height = agent->height;
        crowdAgent.priority = static_cast<float>(agent->priority);
        // An agent that doesn't move its object stays in the list as an obstacle, but isn't
        // stepped and never gives way.
        crowdAgent.isFixed = !agent->movesObject;
        Vec3 position = agent->Position();
        // If other code has moved the object, continue from its new position.
        if (!crowdAgent.surface)
            PlaceOnMesh(*agent, crowdAgent.isFixed ? crowdAgent.position : position);
        else if (!crowdAgent.isFixed && position != crowdAgent.lastSetPosition &&
                 Distance(position, crowdAgent.position) > 1e-3f) {
            auto pathState = crowdAgent.pathState;
            PlaceOnMesh(*agent, position);
            // PlaceOnMesh has reset the corridor, so the path must be searched again from the new
            // position.
            crowdAgent.pathState = pathState == CrowdAgent::None ? CrowdAgent::None : CrowdAgent::Pending;
        }
        // Without a surface, the request stays pending and is tried again in the next frame.
        if (crowdAgent.surface && crowdAgent.pathState == CrowdAgent::Pending)
            FindPath(*agent);
    }
    // A frame of 0.12 s gives three steps of 0.04 s. Long steps would let agents jump past corners
    // and each other.
    int steps = static_cast<int>(std::ceil(dt / longestStep));
    for (int i = 0; i < steps; ++i)
        StepAll(dt / static_cast<float>(steps));
    for (NavAgent* agent : agents) {
        CrowdAgent& crowdAgent = *agent->crowdAgent;
        // Cleared after all the steps, so that a push acts in each of them.
        crowdAgent.isVelocityNew = false;
        if (!crowdAgent.surface || crowdAgent.isFixed || !agent->IsAlive())
            continue;
        agent->GetTransform().SetPosition(crowdAgent.position);
        // Read back from the object, since the next Step compares it with what the object reports.
        crowdAgent.lastSetPosition = agent->Position();
    }
}

// Constructor and destructor are defined here because the unique_ptr needs the complete
// CrowdAgent, which the header only declares.
NavAgent::NavAgent() : crowdAgent(std::make_unique<CrowdAgent>()) {}
NavAgent::~NavAgent() = default;

void NavAgent::OnEnable() {
    crowdAgent->owner = &GetObject();
    crowdAgent->pathState = CrowdAgent::None;
    // An authored velocity drives the agent from the start, as if SetVelocity had set it.
    crowdAgent->isDriven = velocity != Vec3{};
    crowdAgent->lastSetPosition = Position();
    Crowd::Add(*this);
    // Placing it now instead of in the next Step lets GoTo work right after enabling.
    Crowd::PlaceOnMesh(*this, Position());
}
void NavAgent::OnDisable() {
    Crowd::Remove(*this);
    crowdAgent->surface = nullptr;
    crowdAgent->pathState = CrowdAgent::None;
    velocity = crowdAgent->velocity = {};
}

void NavAgent::GoTo(const Vec3& goal) {
    if (!crowdAgent->surface)
        return;
    crowdAgent->goal = goal;
    // The search waits for the next Step, so several calls in one frame cost one search, for the
    // last goal.
    crowdAgent->pathState = CrowdAgent::Pending;
    crowdAgent->isDriven = false;
}

// Keeps the velocity, so an agent that was following a path slows down gradually instead of
// halting.
void NavAgent::ClearPath() {
    if (crowdAgent->surface && crowdAgent->pathState == CrowdAgent::Found)
        crowdAgent->corridor.reset(crowdAgent->corridor.getFirstPoly(), &crowdAgent->position.x);
    crowdAgent->pathState = CrowdAgent::None;
    crowdAgent->isDriven = false;
}

void NavAgent::Warp(const Vec3& position) {
    crowdAgent->pathState = CrowdAgent::None;
    crowdAgent->isDriven = false;
    velocity = crowdAgent->velocity = {};
    // Off the mesh or while not working, the object goes to the exact position instead.
    if (IsWorking() && Crowd::PlaceOnMesh(*this, position) && movesObject)
        GetTransform().SetPosition(crowdAgent->position);
    else if (movesObject)
        GetTransform().SetPosition(position);
    // Otherwise Step would take the warp for a move by other code.
    crowdAgent->lastSetPosition = Position();
}

void NavAgent::SetVelocity(const Vec3& newVelocity) {
    velocity = newVelocity;
    crowdAgent->isVelocityNew = true;
    // With a path or a pending one, the push lasts one frame and then fades out.
    crowdAgent->isDriven = crowdAgent->pathState == CrowdAgent::None;
}

void NavAgent::SetStopped(bool on) {
    if (crowdAgent->surface)
        stopped = on;
}

bool NavAgent::IsOnMesh() const { return crowdAgent->surface; }
bool NavAgent::HasPath() const { return crowdAgent->pathState == CrowdAgent::Found; }
bool NavAgent::IsPending() const { return crowdAgent->pathState == CrowdAgent::Pending; }
bool NavAgent::IsPartial() const { return crowdAgent->pathState == CrowdAgent::Found && crowdAgent->isPartial; }

float NavAgent::Remaining() const {
    if (crowdAgent->pathState != CrowdAgent::Found)
        return 0;
    const dtPathCorridor& corridor = crowdAgent->corridor;
    const float* target = corridor.getTarget();
    // The surface exists here: whatever takes it away also ends the Found state.
    crowdAgent->surface->Corners(crowdAgent->position, {target[0], target[1], target[2]},
                                 std::span(corridor.getPath(), static_cast<size_t>(corridor.getPathCount())), corners);
    float length = 0;
    for (size_t i = 1; i < corners.size(); ++i)
        length += Distance(corners[i - 1], corners[i]);
    // Tiny remainders count as arrival, so callers can compare with 0. Corners at (0, 0, 0), (3,
    // 0, 0) and (3, 0, 4) give 7.
    return length > arrivalDistance ? length : 0;
}
