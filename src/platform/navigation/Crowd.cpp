#include "platform/navigation/Crowd.h"
#include "platform/navigation/NavAgent.h"
#include "platform/navigation/NavMesh.h"
#include "platform/navigation/Passer.h"
#include "platform/navigation/Surface.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include <recastnavigation/DetourNavMeshQuery.h>
#include <recastnavigation/DetourPathCorridor.h>

DESCRIBE(NavAgent, Component)
    FIELDS(speed, velocity, stopped, radius, height, priority, areas, movesObject)
END

// What an agent is on the mesh.
struct Feet : Passer {
    enum Way : uint8_t { None, Pending, Held };

    Feet() { corridor.init(256); }
    void StandOn(Surface* newSurface, const Surface::Place& newPlace) {
        surface = newSurface;
        place = next = newPlace.point;
        corridor.reset(newPlace.polygon, &place.x);
    }
    Surface::Place Now() const { return {corridor.getFirstPoly(), place}; }

    Surface* surface = nullptr;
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
    static const bool isHung [[maybe_unused]] = (Frame::Add(Phase::Crowds, Step), true);
    agents.push_back(&agent);
    Passer::All().push_back(agent.feet.get());
}
void Crowd::Remove(NavAgent& agent) {
    std::erase(agents, &agent);
    std::erase(Passer::All(), agent.feet.get());
}

void Crowd::Leave(const Surface& surface) {
    for (NavAgent* agent : agents)
        if (Feet& feet = *agent->feet; feet.surface == &surface) {
            feet.surface = nullptr;
            feet.way = feet.way == Feet::None ? Feet::None : Feet::Pending;
        }
}

Vec3 Crowd::DrawTo(const Vec3& now, const Vec3& wish, float dt) {
    Vec3 change = wish - now;
    float length = Length(change), most = (length / 0.15f + 10) * dt;
    return length <= most ? wish : now + change * (most / length);
}

bool Crowd::Stand(NavAgent& agent, const Vec3& place) {
    Feet& feet = *agent.feet;
    Surface* best = nullptr;
    Surface::Place nearest;
    for (NavMesh* mesh : NavMesh::Active()) {
        Surface* surface = mesh->IsAlive() ? mesh->GetSurface() : nullptr;
        if (!surface)
            continue;
        auto found = surface->Nearest(place, reach, agent.areas);
        if (found.polygon && (!best || Distance(found.point, place) < Distance(nearest.point, place))) {
            best = surface;
            nearest = found;
        }
    }
    feet.surface = nullptr;
    feet.place = place;
    if (best)
        feet.StandOn(best, nearest);
    return best;
}

void Crowd::FindWay(NavAgent& agent) {
    Feet& feet = *agent.feet;
    feet.way = Feet::None;
    auto goal = feet.surface->Nearest(feet.goal, 5, agent.areas);
    if (!goal.polygon)
        return;
    auto route = feet.surface->Find(feet.Now(), goal, agent.areas);
    if (route.polygons.empty())
        return;
    feet.corridor.setCorridor(&route.end.x, route.polygons.data(), static_cast<int>(route.polygons.size()));
    feet.isPartial = route.isPartial;
    feet.way = Feet::Held;
}

// The velocity along the way, without regard to others.
Vec3 Crowd::Wish(NavAgent& agent, float dt) {
    Feet& feet = *agent.feet;
    if (feet.way != Feet::Held || agent.stopped)
        return {};
    constexpr int most = 3;
    Vec3 ahead[most];
    uint8_t flags[most];
    dtPolyRef polygons[most];
    const dtQueryFilter& filter = Surface::Filter(agent.areas);
    int count = feet.corridor.findCorners(&ahead[0].x, flags, polygons, most, &feet.surface->Query(), &filter);
    if (count == 0)
        return {};
    // Now and then: does a shorter way show?
    if ((Time::Frame() + agent.Id()) % 8 == 0)
        feet.corridor.optimizePathVisibility(&ahead[std::min(1, count - 1)].x, 15, &feet.surface->Query(), &filter);

    Vec3 first = ahead[0] - feet.place;
    first.y = 0;
    float distance = Length(first);
    if (distance < 1e-4f)
        return {};
    if (count == 1)
        return first * (std::min(agent.speed, distance / dt) / distance);
    // Rounds the corner instead of touching it.
    Vec3 second = ahead[1] - feet.place;
    second.y = 0;
    Vec3 way = Normalized(first / distance - Normalized(second) * (std::min(distance, 1.0f) * 0.5f));
    return way * agent.speed;
}

// Nobody stands in anybody: each gives way by its share.
void Crowd::MoveApart() {
    for (NavAgent* agent : agents) {
        Feet& feet = *agent->feet;
        if (!feet.surface || feet.isFixed)
            continue;
        Vec3 shift;
        for (const Passer* other : Passer::All()) {
            Vec3 offset = feet.place - other->place;
            float room = feet.radius + other->radius;
            float square = offset.x * offset.x + offset.z * offset.z;
            if (square >= room * room || other->owner == feet.owner ||
                std::abs(offset.y) > std::max(feet.height, other->height))
                continue;
            float gap = std::sqrt(square);
            offset.y = 0;
            // Two on one spot part by their age.
            Vec3 away = gap > 1e-3f ? offset / gap : Vec3{feet.owner->Id() < other->owner->Id() ? 1.0f : -1.0f, 0, 0};
            shift += away * ((room - gap) * feet.Yields(*other));
        }
        float length = Length(shift);
        feet.next += length > feet.radius ? shift * (feet.radius / length) : shift;
    }
}

void Crowd::Settle(NavAgent& agent) {
    Feet& feet = *agent.feet;
    if (feet.next != feet.place) {
        dtNavMeshQuery& query = feet.surface->Query();
        feet.corridor.movePosition(&feet.next.x, &query, &Surface::Filter(agent.areas));
        const float* place = feet.corridor.getPos();
        feet.place = {place[0], place[1], place[2]};
        query.getPolyHeight(feet.corridor.getFirstPoly(), place, &feet.place.y);
        if (feet.way != Feet::Held)
            feet.corridor.reset(feet.corridor.getFirstPoly(), &feet.place.x);
        feet.next = feet.place;
    }
}

void Crowd::Walk(float dt) {
    for (NavAgent* agent : agents) {
        Feet& feet = *agent->feet;
        if (!feet.surface || feet.isFixed)
            continue;
        bool isDriven = feet.isFresh || (feet.isDriven && feet.way == Feet::None);
        if (!isDriven)
            agent->velocity = DrawTo(agent->velocity, feet.StepAside(Wish(*agent, dt)), dt);
        feet.velocity = agent->velocity;
        feet.next = feet.place + agent->velocity * dt;
    }
    MoveApart();
    for (NavAgent* agent : agents)
        if (agent->feet->surface && !agent->feet->isFixed)
            Settle(*agent);
}

void Crowd::Step() {
    float dt = Time::Delta();
    if (dt <= 0 || agents.empty())
        return;
    for (NavAgent* agent : agents) {
        Feet& feet = *agent->feet;
        feet.radius = agent->radius;
        feet.height = agent->height;
        feet.priority = static_cast<float>(agent->priority);
        feet.isFixed = !agent->movesObject;
        Vec3 place = agent->Position();
        // Others may have moved its object: it goes on from there.
        if (!feet.surface)
            Stand(*agent, feet.isFixed ? feet.place : place);
        else if (!feet.isFixed && place != feet.shown && Distance(place, feet.place) > 1e-3f) {
            auto way = feet.way;
            Stand(*agent, place);
            feet.way = way == Feet::None ? Feet::None : Feet::Pending;
        }
        if (feet.surface && feet.way == Feet::Pending)
            FindWay(*agent);
    }
    int steps = static_cast<int>(std::ceil(dt / longestStep));
    for (int i = 0; i < steps; ++i)
        Walk(dt / static_cast<float>(steps));
    for (NavAgent* agent : agents) {
        Feet& feet = *agent->feet;
        feet.isFresh = false;
        if (!feet.surface || feet.isFixed || !agent->IsAlive())
            continue;
        agent->GetTransform().SetPosition(feet.place);
        feet.shown = agent->Position();
    }
}

NavAgent::NavAgent() : feet(std::make_unique<Feet>()) {}
NavAgent::~NavAgent() = default;

void NavAgent::OnEnable() {
    feet->owner = &GetObject();
    feet->way = Feet::None;
    feet->isDriven = velocity != Vec3{};
    feet->shown = Position();
    Crowd::Add(*this);
    Crowd::Stand(*this, Position());
}
void NavAgent::OnDisable() {
    Crowd::Remove(*this);
    feet->surface = nullptr;
    feet->way = Feet::None;
    velocity = feet->velocity = {};
}

void NavAgent::GoTo(const Vec3& goal) {
    if (!feet->surface)
        return;
    feet->goal = goal;
    feet->way = Feet::Pending;
    feet->isDriven = false;
}

void NavAgent::ClearWay() {
    if (feet->surface && feet->way == Feet::Held)
        feet->corridor.reset(feet->corridor.getFirstPoly(), &feet->place.x);
    feet->way = Feet::None;
    feet->isDriven = false;
}

void NavAgent::Warp(const Vec3& place) {
    feet->way = Feet::None;
    feet->isDriven = false;
    velocity = feet->velocity = {};
    if (IsWorking() && Crowd::Stand(*this, place) && movesObject)
        GetTransform().SetPosition(feet->place);
    else if (movesObject)
        GetTransform().SetPosition(place);
    feet->shown = Position();
}

void NavAgent::SetVelocity(const Vec3& newVelocity) {
    velocity = newVelocity;
    feet->isFresh = true;
    feet->isDriven = feet->way == Feet::None;
}

void NavAgent::SetStopped(bool on) {
    if (feet->surface)
        stopped = on;
}

bool NavAgent::IsOnMesh() const { return feet->surface; }
bool NavAgent::HasWay() const { return feet->way == Feet::Held; }
bool NavAgent::IsPending() const { return feet->way == Feet::Pending; }
bool NavAgent::IsPartial() const { return feet->way == Feet::Held && feet->isPartial; }

float NavAgent::Remaining() const {
    if (feet->way != Feet::Held)
        return 0;
    const dtPathCorridor& corridor = feet->corridor;
    const float* target = corridor.getTarget();
    feet->surface->Corners(feet->place, {target[0], target[1], target[2]},
                           std::span(corridor.getPath(), static_cast<size_t>(corridor.getPathCount())), corners);
    float length = 0;
    for (size_t i = 1; i < corners.size(); ++i)
        length += Distance(corners[i - 1], corners[i]);
    return length > arrived ? length : 0;
}
