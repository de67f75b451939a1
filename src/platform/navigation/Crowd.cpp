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

// What an agent is on the mesh.
struct CrowdAgent : MovingObstacle {
    enum Way : uint8_t { None, Pending, Held };

    CrowdAgent() { corridor.init(256); }
    void StandOn(NavSurface* newSurface, const NavSurface::Place& newPlace) {
        surface = newSurface;
        place = next = newPlace.point;
        corridor.reset(newPlace.polygon, &place.x);
    }
    NavSurface::Place Now() const { return {corridor.getFirstPoly(), place}; }

    NavSurface* surface = nullptr;
    dtPathCorridor corridor;
    Vec3 goal;
    Vec3 next;  // where this step leads
    Vec3 shown; // where the crowd put its object
    Way way = None;
    bool isPartial = false;
    bool isDriven = false; // by a velocity that code has set
    bool isFresh = false;  // set since the last step
};

namespace {
constexpr float reach = 2; // from an object to the mesh on which it stands
constexpr float arrived = 0.01f;
constexpr float longestStep = 0.05f; // seconds

std::vector<NavAgent*> agents;
std::vector<Vec3> corners;
} // namespace

void Crowd::Add(NavAgent& agent) {
    static const bool isRegistered [[maybe_unused]] = (Frame::Add(Phase::Crowds, Step), true);
    agents.push_back(&agent);
    MovingObstacle::All().push_back(agent.crowdAgent.get());
}
void Crowd::Remove(NavAgent& agent) {
    std::erase(agents, &agent);
    std::erase(MovingObstacle::All(), agent.crowdAgent.get());
}

void Crowd::Leave(const NavSurface& surface) {
    for (NavAgent* agent : agents)
        if (CrowdAgent& crowdAgent = *agent->crowdAgent; crowdAgent.surface == &surface) {
            crowdAgent.surface = nullptr;
            crowdAgent.way = crowdAgent.way == CrowdAgent::None ? CrowdAgent::None : CrowdAgent::Pending;
        }
}

Vec3 Crowd::ApproachVelocity(const Vec3& now, const Vec3& wish, float dt) {
    Vec3 change = wish - now;
    float length = Length(change), most = (length / 0.15f + 10) * dt;
    return length <= most ? wish : now + change * (most / length);
}

bool Crowd::Stand(NavAgent& agent, const Vec3& place) {
    CrowdAgent& crowdAgent = *agent.crowdAgent;
    NavSurface* best = nullptr;
    NavSurface::Place nearest;
    for (NavMesh* mesh : NavMesh::Active()) {
        NavSurface* surface = mesh->IsAlive() ? mesh->GetNavSurface() : nullptr;
        if (!surface)
            continue;
        auto found = surface->Nearest(place, reach, agent.areas);
        if (found.polygon && (!best || Distance(found.point, place) < Distance(nearest.point, place))) {
            best = surface;
            nearest = found;
        }
    }
    crowdAgent.surface = nullptr;
    crowdAgent.place = place;
    if (best)
        crowdAgent.StandOn(best, nearest);
    return best;
}

void Crowd::FindPath(NavAgent& agent) {
    CrowdAgent& crowdAgent = *agent.crowdAgent;
    crowdAgent.way = CrowdAgent::None;
    auto goal = crowdAgent.surface->Nearest(crowdAgent.goal, 5, agent.areas);
    if (!goal.polygon)
        return;
    auto route = crowdAgent.surface->Find(crowdAgent.Now(), goal, agent.areas);
    if (route.polygons.empty())
        return;
    crowdAgent.corridor.setCorridor(&route.end.x, route.polygons.data(), static_cast<int>(route.polygons.size()));
    crowdAgent.isPartial = route.isPartial;
    crowdAgent.way = CrowdAgent::Held;
}

// The velocity along the way, without regard to others.
Vec3 Crowd::DesiredVelocity(NavAgent& agent, float dt) {
    CrowdAgent& crowdAgent = *agent.crowdAgent;
    if (crowdAgent.way != CrowdAgent::Held || agent.stopped)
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
    // Now and then: does a shorter way show?
    if ((Time::Frame() + agent.Id()) % 8 == 0)
        crowdAgent.corridor.optimizePathVisibility(&ahead[std::min(1, count - 1)].x, 15, &crowdAgent.surface->Query(),
                                                   &filter);

    Vec3 first = ahead[0] - crowdAgent.place;
    first.y = 0;
    float distance = Length(first);
    if (distance < 1e-4f)
        return {};
    if (count == 1)
        return first * (std::min(agent.speed, distance / dt) / distance);
    // Rounds the corner instead of touching it.
    Vec3 second = ahead[1] - crowdAgent.place;
    second.y = 0;
    Vec3 way = Normalized(first / distance - Normalized(second) * (std::min(distance, 1.0f) * 0.5f));
    return way * agent.speed;
}

// Nobody stands in anybody: each gives way by its share.
void Crowd::MoveApart() {
    for (NavAgent* agent : agents) {
        CrowdAgent& crowdAgent = *agent->crowdAgent;
        if (!crowdAgent.surface || crowdAgent.isFixed)
            continue;
        Vec3 shift;
        for (const MovingObstacle* other : MovingObstacle::All()) {
            Vec3 offset = crowdAgent.place - other->place;
            float room = crowdAgent.radius + other->radius;
            float square = offset.x * offset.x + offset.z * offset.z;
            if (square >= room * room || other->owner == crowdAgent.owner ||
                std::abs(offset.y) > std::max(crowdAgent.height, other->height))
                continue;
            float gap = std::sqrt(square);
            offset.y = 0;
            // Two on one spot part by their age.
            Vec3 away =
                gap > 1e-3f ? offset / gap : Vec3{crowdAgent.owner->Id() < other->owner->Id() ? 1.0f : -1.0f, 0, 0};
            shift += away * ((room - gap) * crowdAgent.Yields(*other));
        }
        float length = Length(shift);
        crowdAgent.next += length > crowdAgent.radius ? shift * (crowdAgent.radius / length) : shift;
    }
}

void Crowd::Settle(NavAgent& agent) {
    CrowdAgent& crowdAgent = *agent.crowdAgent;
    if (crowdAgent.next != crowdAgent.place) {
        dtNavMeshQuery& query = crowdAgent.surface->Query();
        crowdAgent.corridor.movePosition(&crowdAgent.next.x, &query, &NavSurface::Filter(agent.areas));
        const float* place = crowdAgent.corridor.getPos();
        crowdAgent.place = {place[0], place[1], place[2]};
        query.getPolyHeight(crowdAgent.corridor.getFirstPoly(), place, &crowdAgent.place.y);
        if (crowdAgent.way != CrowdAgent::Held)
            crowdAgent.corridor.reset(crowdAgent.corridor.getFirstPoly(), &crowdAgent.place.x);
        crowdAgent.next = crowdAgent.place;
    }
}

void Crowd::Walk(float dt) {
    for (NavAgent* agent : agents) {
        CrowdAgent& crowdAgent = *agent->crowdAgent;
        if (!crowdAgent.surface || crowdAgent.isFixed)
            continue;
        bool isDriven = crowdAgent.isFresh || (crowdAgent.isDriven && crowdAgent.way == CrowdAgent::None);
        if (!isDriven)
            agent->velocity = ApproachVelocity(agent->velocity, crowdAgent.StepAside(DesiredVelocity(*agent, dt)), dt);
        crowdAgent.velocity = agent->velocity;
        crowdAgent.next = crowdAgent.place + agent->velocity * dt;
    }
    MoveApart();
    for (NavAgent* agent : agents)
        if (agent->crowdAgent->surface && !agent->crowdAgent->isFixed)
            Settle(*agent);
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
        crowdAgent.isFixed = !agent->movesObject;
        Vec3 place = agent->Position();
        // Others may have moved its object: it goes on from there.
        if (!crowdAgent.surface)
            Stand(*agent, crowdAgent.isFixed ? crowdAgent.place : place);
        else if (!crowdAgent.isFixed && place != crowdAgent.shown && Distance(place, crowdAgent.place) > 1e-3f) {
            auto way = crowdAgent.way;
            Stand(*agent, place);
            crowdAgent.way = way == CrowdAgent::None ? CrowdAgent::None : CrowdAgent::Pending;
        }
        if (crowdAgent.surface && crowdAgent.way == CrowdAgent::Pending)
            FindPath(*agent);
    }
    int steps = static_cast<int>(std::ceil(dt / longestStep));
    for (int i = 0; i < steps; ++i)
        Walk(dt / static_cast<float>(steps));
    for (NavAgent* agent : agents) {
        CrowdAgent& crowdAgent = *agent->crowdAgent;
        crowdAgent.isFresh = false;
        if (!crowdAgent.surface || crowdAgent.isFixed || !agent->IsAlive())
            continue;
        agent->GetTransform().SetPosition(crowdAgent.place);
        crowdAgent.shown = agent->Position();
    }
}

NavAgent::NavAgent() : crowdAgent(std::make_unique<CrowdAgent>()) {}
NavAgent::~NavAgent() = default;

void NavAgent::OnEnable() {
    crowdAgent->owner = &GetObject();
    crowdAgent->way = CrowdAgent::None;
    crowdAgent->isDriven = velocity != Vec3{};
    crowdAgent->shown = Position();
    Crowd::Add(*this);
    Crowd::Stand(*this, Position());
}
void NavAgent::OnDisable() {
    Crowd::Remove(*this);
    crowdAgent->surface = nullptr;
    crowdAgent->way = CrowdAgent::None;
    velocity = crowdAgent->velocity = {};
}

void NavAgent::GoTo(const Vec3& goal) {
    if (!crowdAgent->surface)
        return;
    crowdAgent->goal = goal;
    crowdAgent->way = CrowdAgent::Pending;
    crowdAgent->isDriven = false;
}

void NavAgent::ClearPath() {
    if (crowdAgent->surface && crowdAgent->way == CrowdAgent::Held)
        crowdAgent->corridor.reset(crowdAgent->corridor.getFirstPoly(), &crowdAgent->place.x);
    crowdAgent->way = CrowdAgent::None;
    crowdAgent->isDriven = false;
}

void NavAgent::Warp(const Vec3& place) {
    crowdAgent->way = CrowdAgent::None;
    crowdAgent->isDriven = false;
    velocity = crowdAgent->velocity = {};
    if (IsWorking() && Crowd::Stand(*this, place) && movesObject)
        GetTransform().SetPosition(crowdAgent->place);
    else if (movesObject)
        GetTransform().SetPosition(place);
    crowdAgent->shown = Position();
}

void NavAgent::SetVelocity(const Vec3& newVelocity) {
    velocity = newVelocity;
    crowdAgent->isFresh = true;
    crowdAgent->isDriven = crowdAgent->way == CrowdAgent::None;
}

void NavAgent::SetStopped(bool on) {
    if (crowdAgent->surface)
        stopped = on;
}

bool NavAgent::IsOnMesh() const { return crowdAgent->surface; }
bool NavAgent::HasPath() const { return crowdAgent->way == CrowdAgent::Held; }
bool NavAgent::IsPending() const { return crowdAgent->way == CrowdAgent::Pending; }
bool NavAgent::IsPartial() const { return crowdAgent->way == CrowdAgent::Held && crowdAgent->isPartial; }

float NavAgent::Remaining() const {
    if (crowdAgent->way != CrowdAgent::Held)
        return 0;
    const dtPathCorridor& corridor = crowdAgent->corridor;
    const float* target = corridor.getTarget();
    crowdAgent->surface->Corners(crowdAgent->place, {target[0], target[1], target[2]},
                                 std::span(corridor.getPath(), static_cast<size_t>(corridor.getPathCount())), corners);
    float length = 0;
    for (size_t i = 1; i < corners.size(); ++i)
        length += Distance(corners[i - 1], corners[i]);
    return length > arrived ? length : 0;
}
