/*
 * Measures navigation in a room with 24 obstacles: whole frames with forty agents under way, and
 * single searches for the nearest point on the mesh. Both benchmarks start with BuildRoom, which
 * resets the App and bakes the mesh that agents and searches then use.
 */
#include "bench/Measure.h"
#include "platform/navigation/NavAgent.h"
#include "platform/navigation/NavMesh.h"
#include "platform/navigation/Navigation.h"
#include "platform/physics/BoxCollider.h"
#include "platform/scene/App.h"

static void BuildRoom() {
    App::Reset();
    SceneObject& room = SceneObject::Create("Room");
    auto add = [&](const Vec3& position, const Vec3& size, int layer) {
        SceneObject& object = SceneObject::Create("Box", &room.GetTransform());
        object.SetLayer(layer);
        object.GetTransform().SetPosition(position);
        object.Add<BoxCollider>()->SetSize(size);
    };
    // The floor is 1 thick and centred at -0.5, so its top lies at height 0, where the agents
    // walk.
    add({0, -0.5f, 0}, {24, 1, 42}, 0);
    // Four columns 5 apart and six rows 6 apart: box 7 stands at x = 7.5 and z = -9.
    for (int i = 0; i < 24; i++)
        add({static_cast<float>(i % 4) * 5 - 7.5f, 1, static_cast<float>(i / 4) * 6 - 15}, {2, 2, 1}, 1);
    // Baked last, when the floor and all obstacles hang under the room.
    room.Add<NavMesh>()->Bake();
}

static void FortyAgentsOnTheirWays(benchmark::State& state) {
    BuildRoom();
    std::vector<NavAgent*> agents;
    // Spreads places over the room in half steps, x from -10 to 9.5 and z from -20 to 19.5. Number
    // 3 is at 0.5 and -0.5.
    auto spot = [](int i) {
        return Vec3{static_cast<float>(i * 7 % 40) / 2 - 10, 0, static_cast<float>(i * 13 % 80) / 2 - 20};
    };
    for (int i = 0; i < 40; i++) {
        agents.push_back(SceneObject::Create("Agent").Add<NavAgent>());
        agents.back()->Warp(spot(i));
    }
    int frame = 0;
    // In frame 35, agents 5 and 35 search; in frame 45, only agent 15. The goals move on every 200
    // frames, so the 600 unmeasured frames pass through three sets of them.
    auto step = [&] {
        // Like enemies, each agent searches a new path every half second.
        for (int i = frame % 30; i < 40; i += 30)
            agents[static_cast<size_t>(i)]->GoTo(spot(i + frame / 200 * 11));
        frame++;
        App::Step(1 / 60.0f);
    };
    for (int i = 0; i < 600; i++)
        step();
    Measure(state, step);
    App::Reset();
}
BENCHMARK(FortyAgentsOnTheirWays);

// Limit: a search at any distance takes at most twice as long as one through the room.
static void NearestPointAnywhere(benchmark::State& state) {
    BuildRoom();
    // Captures the distance by value, because the parameter is gone when the returned lambda runs.
    auto find = [](float within) {
        return [within] { benchmark::DoNotOptimize(Navigation::Nearest({-7.5f, 0, -15}, within)); };
    };
    // The point lies inside the first obstacle, so the search can't simply return it. The
    // yardstick of 42 is the length of the room.
    MeasureAgainst(state, find(1e4f), find(42), {.timesBare = 2});
    App::Reset();
}
BENCHMARK(NearestPointAnywhere)->UseManualTime()->Unit(benchmark::kMicrosecond);
