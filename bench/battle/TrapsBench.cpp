/*
 * Times whole app steps in a room full of traps, once with the traps switched off and once with
 * beams switched on. Ground builds the scene, tells every room listener that the room is ready,
 * deactivates it and lets a second pass. A benchmark that wants working traps activates them
 * afterwards. Destroying Ground resets the app, so it has to live until the measurement ends.
 */
#include "battle/Battle.h"
#include "battle/CObjectLayer.h"
#include "battle/grid/CCollisionsDetector.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/rooms/IRoomListener.h"
#include "bench/Await.h"
#include "bench/Measure.h"
#include "bench/PhysicsBaseline.h"
#include "platform/content/Content.h"
#include "platform/physics/BoxCollider.h"
#include "platform/scene/App.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"

namespace {
// Also the number of bare rays in BeamsInPlay, so the ratio there stays one ray per beam trap when
// this changes.
constexpr int copies = 40;

// A room's floor with many traps.
class Ground {
public:
    explicit Ground(std::initializer_list<const char*> names) {
        LoadBundles({EBundleId::OrwynEngine}); // for the lasers' spark effects
        auto* grid = SceneObject::Create("Room").Add<CRoomGrid>();
        grid->Init();
        CurrentBattle::SetGrid(grid);
        SceneObject::Create("Detector").Add<CCollisionsDetector>();
        SceneObject& wall = SceneObject::Create("Wall");
        wall.SetLayer(CObjectLayer::StaticGeometry());
        wall.GetTransform().SetPosition({0, 1, 45});
        wall.Add<BoxCollider>()->SetSize({40, 4, 1});
        obstacles = &SceneObject::Create("Obstacles");
        for (const char* name : names)
            for (int i = 0; i < copies; i++) {
                SceneObject* obstacle = Instantiate(Content::Load<SceneObject>(name), &obstacles->GetTransform());
                // Eight columns from x = -7 to 7, each trap one unit further back: i = 10 stands
                // at x = -3, z = 15. The last is at z = 44, just before the wall. Each name starts
                // again at i = 0, so different kinds share the same places.
                obstacle->GetTransform().SetPosition({static_cast<float>(i % 8) * 2 - 7, 0, 5 + static_cast<float>(i)});
            }
        for (IRoomListener* part : obstacles->AllInChildren<IRoomListener>(true))
            part->OnRoomInited();
        Activate(false);
        for (int i = 0; i < 60; i++)
            App::Step(1 / 60.0f);
    }
    ~Ground() { App::Reset(); }

    void Activate(bool state) {
        for (IRoomListener* part : obstacles->AllInChildren<IRoomListener>(true))
            part->OnRoomActivate(state);
    }
    SceneObject* obstacles = nullptr;
};
} // namespace

// Limit: two hundred traps of inactive rooms cost almost nothing.
static void TrapsOfOtherRooms(benchmark::State& state) {
    Ground ground({"traps/Saw", "traps/Coffin", "traps/Wheel", "traps/Beam", "traps/Sweep"});
    // Five kinds of 40 make 200 traps, which leaves about 35 nanoseconds per trap in a step.
    Measure(state, [] { App::Step(1 / 60.0f); }, {.milliseconds = 0.007});
}
BENCHMARK(TrapsOfOtherRooms)->Iterations(600)->Unit(benchmark::kMicrosecond);

// Limit: a laser costs at most a quarter of a ray of the physics library, and no allocations.
static void BeamsInPlay(benchmark::State& state) {
    Ground ground({"traps/Beam"});
    ground.Activate(true);
    // Ten simulated seconds after activation, so the measurement doesn't include the start of the
    // beams.
    for (int i = 0; i < 600; i++)
        App::Step(1 / 60.0f);
    PhysicsBaseline bare;
    MeasureAgainst(
        state, [] { App::Step(1 / 60.0f); }, [&] { bare.Rays(copies, 100); }, {.timesBare = 0.25, .allocations = 0});
}
BENCHMARK(BeamsInPlay)->UseManualTime()->Iterations(600)->Unit(benchmark::kMicrosecond);
