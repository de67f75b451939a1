/*
 * Times one collision pass plus three hundred short shots in a filled room, as a multiple of plain
 * physics rays. The benchmark sets up a grid, a detector, boxes and bodies, steps the app once,
 * then hands MeasureAgainst the real work and the bare rays to compare. The grid becomes the
 * current one before the first body exists. The inner scope destroys bodies and shots before the
 * final App::Reset.
 */
#include "battle/Battle.h"
#include "battle/grid/CCollisionHashGetter.h"
#include "battle/grid/CCollisionsDetector.h"
#include "battle/grid/CGridEntry.h"
#include "battle/grid/CTrajectoryHitDetector.h"
#include "battle/grid/IIHaveCollider.h"
#include "bench/Measure.h"
#include "bench/PhysicsBaseline.h"
#include "platform/content/Content.h"
#include "platform/physics/BoxCollider.h"
#include "platform/scene/App.h"

namespace {
// A moving fighter or a static trap.
template <class Shape> class Body final : public Shape {
public:
    Body(int number, int layer, LayerMask mask, int reach) : number(number), layer(layer), mask(mask), reach(reach) {}
    Object* CollisionOwner() const override { return const_cast<Object*>(&owner); }
    int CollisionLayer() const override { return layer; }
    LayerMask CollisionLayerMask() const override { return mask; }
    Vec3 ColliderPosition() const override { return position; }
    int RadiusInNodes() const override { return reach; }
    float Radius() const override { return 0.8f; }
    int CollisionHashCode() const override { return code; }
    void EarlyUpdateIIHaveCollider() override {
        // A reach of 0 marks a static body: it keeps its place but still reports it to the grid
        // entry on each update.
        if (reach > 0)
            position += velocity * 0.016f;
        // One flip is enough, because the next step of 0.064 leads back over the border just
        // crossed. Bodies start at x from -9 to 9 and z from 4 to 38, inside the borders.
        if (std::abs(position.x) > 10 || std::abs(position.z - 21) > 18)
            velocity = -velocity;
        gridEntry.MoveTo(position, reach);
    }

private:
    Object owner;
    int number, layer;
    LayerMask mask;
    int reach;
    int code = CCollisionHashGetter::Get();
    // Computed from number, which therefore has to be declared earlier. Number 3 gives x = 21 % 19
    // - 9 = -7 and z = 33 % 35 + 4 = 37.
    Vec3 position = {static_cast<float>(number * 7 % 19) - 9, 1, static_cast<float>(number * 11 % 35) + 4};
    Vec3 velocity = RotateY({0, 0, 4}, static_cast<float>(number * 37));
    CGridEntry gridEntry{*this};
};
} // namespace

// Limit for the contacts and shots of a full room: 1.5 times the bare rays of the shots, and no allocations.
static void ContactsOfFullRoom(benchmark::State& state) {
    App::Reset();
    {
        auto* grid = SceneObject::Create("Room").Add<CRoomGrid>();
        grid->Init();
        CurrentBattle::SetGrid(grid);
        auto* detector = SceneObject::Create("Detector").Add<CCollisionsDetector>();
        for (int i = 0; i < 24; i++) {
            auto* box = SceneObject::Create("Box").Add<BoxCollider>();
            box->GetTransform().SetPosition(
                {static_cast<float>(i % 4) * 5 - 7.5f, 1, static_cast<float>(i / 4) * 6 + 4});
            box->SetSize({2, 2, 1});
        }
        std::vector<std::unique_ptr<IIHaveCollider>> bodies;
        // Body 0 is alone on layer 6 with a mask for layer 1. The other 40 are the reverse, so
        // their masks leave out their own layer.
        for (int i = 0; i < 41; i++)
            bodies.push_back(std::make_unique<Body<IIHaveSphereCollider>>(i, i ? 1 : 6, LayerMask::Of(i ? 6 : 1), 1));
        for (int i = 0; i < 30; i++)
            bodies.push_back(
                std::make_unique<Body<IIHaveBoxCollider>>(i + 50, 0, LayerMask::Of(1) | LayerMask::Of(6), 0));
        for (auto& body : bodies)
            detector->RegisterIIAmCollider(*body);
        std::vector<CTrajectoryHitDetector> shots(300);
        App::Step(0.016f);
        auto spot = [](size_t i) {
            return Vec3{static_cast<float>(i * 7 % 40) / 2 - 10, 1, static_cast<float>(i * 13 % 80) / 2 + 1};
        };
        std::vector<std::pair<Vec3, Vec3>> flights;
        for (size_t i = 0; i < shots.size(); i++)
            flights.emplace_back(spot(i), RotateY({0, 0, 1}, static_cast<float>(i * 37)));
        int frame = 0;
        PhysicsBaseline bare;
        // The bare side casts as many rays as there are shots, each as long as a shot's flight of
        // 0.45.
        MeasureAgainst(
            state,
            [&] {
                detector->Pass(static_cast<float>(frame++) * 0.016f);
                for (size_t i = 0; i < shots.size(); i++) {
                    auto& [from, direction] = flights[i];
                    // Restarts each detector on its precomputed flight, so every pass repeats the
                    // same 300 shots without building new detectors.
                    shots[i].Init(from, from + direction * 0.45f, 0.3f, 0, LayerMask::Of(1), nullptr);
                    while (shots[i].MoveNext())
                        benchmark::DoNotOptimize(shots[i].HitPoint);
                }
            },
            [&] { bare.Rays(300, 0.45f); }, {.timesBare = 1.5, .allocations = 0});
        CurrentBattle::SetGrid(nullptr);
    }
    App::Reset();
}
BENCHMARK(ContactsOfFullRoom)->UseManualTime()->Unit(benchmark::kMicrosecond);
