/*
 * Measures one frame of projectile movement in a closed room with pillars and forty colliders that
 * don't stop shots. Grid, pool and manager are set up by hand, without a battle scene. 300 shots
 * are then fired and moved for a while before measuring begins. The baseline casts as many rays as
 * there are shots, each slightly longer than the way a shot covers in a frame.
 */
#include "agents/CHitzoneWithoutOwner.h"
#include "agents/projectiles/CProjectileEnemy.h"
#include "agents/projectiles/CProjectilesManager.h"
#include "battle/Battle.h"
#include "battle/CObjectLayer.h"
#include "battle/grid/CCollisionHashGetter.h"
#include "battle/grid/CGridEntry.h"
#include "battle/grid/IIHaveCollider.h"
#include "bench/Measure.h"
#include "bench/PhysicsBaseline.h"
#include "platform/content/Content.h"
#include "platform/physics/BoxCollider.h"
#include "platform/scene/App.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"
#include "platform/storage/Json.h"
#include "pools/CPoolHolder.h"
#include "pools/CPoolIdProjectiles.h"

namespace {
constexpr float frame = 1 / 60.0f, speed = 10;

// A collider that projectiles find but pass through.
class Bystander final : public IIHaveSphereCollider {
public:
    // The entry is placed with radius 1, the same value that RadiusInNodes() reports.
    explicit Bystander(Vec3 position) : position(position) { gridEntry.MoveTo(position, 1); }
    Object* CollisionOwner() const override { return const_cast<Object*>(&owner); }
    int CollisionLayer() const override { return CObjectLayer::Enemies(); }
    LayerMask CollisionLayerMask() const override { return {}; }
    Vec3 ColliderPosition() const override { return position; }
    int RadiusInNodes() const override { return 1; }
    float Radius() const override { return 0.8f; }
    int CollisionHashCode() const override { return code; }

private:
    Object owner;
    int code = CCollisionHashGetter::Get();
    Vec3 position;
    // Declared last, because it is constructed with a reference to this object: the other members
    // exist before it and are destroyed after it.
    CGridEntry gridEntry{*this};
};

void Wall(Vec3 center, Vec3 size) {
    SceneObject& wall = SceneObject::Create("Wall");
    wall.SetLayer(CObjectLayer::StaticGeometry());
    wall.GetTransform().SetPosition(center);
    wall.Add<BoxCollider>()->SetSize(size);
    Json::Fill(*wall.Add<CHitzoneWithoutOwner>(), R"({"doHitEffects": false})");
}
} // namespace

// Limit: 2.5 times the bare rays against the walls, and no allocations.
static void FrameOfThreeHundredShots(benchmark::State& state) {
    App::Reset();
    {
        // The block ends before App::Reset(), so the bystanders and their grid entries are gone by
        // the time the scene is reset.
        auto* grid = SceneObject::Create("Room").Add<CRoomGrid>();
        grid->Init();
        CurrentBattle::SetGrid(grid);
        auto* pools = SceneObject::Create("Pools").Add<CPoolHolder>();
        auto* manager = SceneObject::Create("Shots").Add<CProjectilesManager>();
        auto shot = SceneObject::CreateTemplate("Shot");
        auto* poolId = shot->Add<CPoolIdProjectiles>();
        // The pool id has to be set before Init() receives the template.
        Json::Fill(*poolId, R"({"poolId": 4})");
        shot->Add<CProjectileEnemy>();
        pools->projectiles.Init({poolId});
        Wall({0, 1, 0}, {40, 4, 1});
        Wall({0, 1, 42}, {40, 4, 1});
        Wall({-12, 1, 21}, {1, 4, 50});
        Wall({12, 1, 21}, {1, 4, 50});
        // Four columns and six rows of pillars: i = 0 stands at x = -7.5, z = 4, and i = 23 at x =
        // 7.5, z = 34.
        for (int i = 0; i < 24; i++)
            Wall({static_cast<float>(i % 4) * 5 - 7.5f, 1, static_cast<float>(i / 4) * 6 + 4}, {2, 2, 1});
        std::vector<std::unique_ptr<Bystander>> crowd;
        for (int i = 0; i < 40; i++)
            crowd.push_back(std::make_unique<Bystander>(
                Vec3{static_cast<float>(i * 7 % 19) - 9, 1, static_cast<float>(i * 11 % 35) + 4}));
        // The remainders spread the starts over x from -10 to 10 and z from 2.5 to 38.5, inside
        // the walls. For i = 10 that is x = -2, z = 21.5. The huge travel distance and number of
        // bounces keep shots from running into either limit during the measurement.
        for (int i = 0; i < 300; i++)
            manager->FireProjectileKineticInDir(
                {.projectileId = EProjectileId::ProjectileRed,
                 .projectileSpeed = speed,
                 .projectileMaxTravelDistance = 1e9f,
                 .startPosition = {static_cast<float>(i * 5 % 21) - 10, 1, static_cast<float>(i * 13 % 37) + 2.5f},
                 .dir = RotateY({0, 0, 1}, static_cast<float>(i * 37)),
                 .possibleBouncesCount = 1 << 30,
                 .staticGeometryCollisionMask = CObjectLayerMask::StaticGeometry(),
                 .damageGeometryCollisionLayerMask = CObjectLayerMask::Enemies()});
        float time = 0;
        // Ten simulated seconds, so that first-time work is done before allocations are counted.
        // The clock runs on into the measured frames.
        for (int i = 0; i < 600; i++)
            manager->MoveAll(frame, time += frame);
        PhysicsBaseline bare;
        // A ray is 1.2 * 10 / 60 = 0.2 long, while a shot moves about 0.17 per frame.
        MeasureAgainst(
            state, [&] { manager->MoveAll(frame, time += frame); }, [&] { bare.Rays(300, 1.2f * speed * frame); },
            {.timesBare = 2.5, .allocations = 0});
        state.counters["shots"] = static_cast<double>(manager->Projectiles().size());
    }
    App::Reset();
}
BENCHMARK(FrameOfThreeHundredShots)->UseManualTime()->Unit(benchmark::kMicrosecond);
