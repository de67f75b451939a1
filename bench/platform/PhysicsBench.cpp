/*
 * Compares the game's physics with direct calls to the Bullet library, for short rays and for
 * walking characters. Room puts the same boxes into both worlds, so that a difference in time
 * comes from the game's layer and not from the scene. In both benchmarks MeasureAgainst gets the
 * game's work first and the bare library's second.
 */
#include "bench/Measure.h"
#include "platform/physics/BoxCollider.h"
#include "platform/physics/CharacterController.h"
#include "platform/physics/Physics.h"
#include "platform/scene/App.h"
#include <btBulletCollisionCommon.h>

// A room with 24 obstacles, in the game's physics and directly in the collision library.
struct Room {
    Room() {
        App::Reset();
        Add({0, -0.5f, 0}, {24, 1, 42});
        for (int i = 0; i < 24; i++)
            Add({static_cast<float>(i % 4) * 5 - 7.5f, 1, static_cast<float>(i / 4) * 6 - 15}, {2, 2, 1});
        App::Step(0.02f);
    }
    ~Room() { App::Reset(); }

    // Adds a box to both worlds. A change to position or size here must reach both halves, or the
    // comparison loses its meaning.
    void Add(const Vec3& position, const Vec3& size) {
        auto* box = SceneObject::Create("Box").Add<BoxCollider>();
        box->GetTransform().SetPosition(position);
        box->SetSize(size);

        // Bullet wants half the size: the floor of 24 by 1 by 42 becomes 12, 0.5 and 21. The
        // unique_ptr keeps the shape at its address when the vector grows.
        auto& shape = shapes.emplace_back(std::make_unique<btBoxShape>(btVector3(size.x, size.y, size.z) / 2));
        auto& object = objects.emplace_back(std::make_unique<btCollisionObject>());
        object->setCollisionShape(shape.get());
        object->setWorldTransform(At(position));
        bare.addCollisionObject(object.get(), btBroadphaseProxy::StaticFilter, btBroadphaseProxy::AllFilter);
    }
    static btTransform At(const Vec3& position) {
        return btTransform(btQuaternion::getIdentity(), btVector3(position.x, position.y, position.z));
    }
    // Places on a grid of half steps that stay within the floor: number 10 is at x = 30 / 2 - 10 =
    // 5 and z = 50 / 2 - 20 = 5.
    static Vec3 Spot(int i) {
        return {static_cast<float>(i * 7 % 40) / 2 - 10, 0, static_cast<float>(i * 13 % 80) / 2 - 20};
    }
    // Neighbouring numbers point in clearly different directions, 37 apart, always with length 1.
    static Vec3 Direction(int i) { return RotateY({0, 0, 1}, static_cast<float>(i * 37)); }

    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase broadphase;
    btCollisionWorld bare{&dispatcher, &broadphase, &configuration};
    std::vector<std::unique_ptr<btBoxShape>> shapes;
    std::vector<std::unique_ptr<btCollisionObject>> objects;
};

static void ThreeHundredShortRays(benchmark::State& state) {
    Room room;
    std::vector<std::pair<Vec3, Vec3>> rays;
    // Rays start at height 1, the middle of the obstacles, which reach from 0 to 2.
    for (int i = 0; i < 300; i++)
        rays.emplace_back(Room::Spot(i) + Vec3{0, 1, 0}, Room::Direction(i));
    MeasureAgainst(
        state,
        [&] {
            for (auto& [from, direction] : rays)
                benchmark::DoNotOptimize(Physics::Ray(from, direction, 0.5f, LayerMask::All()));
        },
        [&] {
            for (auto& [from, direction] : rays) {
                // Bullet takes two end points instead of a direction and a length, so b lies 0.5
                // from a, as far as the game's ray reaches.
                btVector3 a(from.x, from.y, from.z), b = a + btVector3(direction.x, direction.y, direction.z) * 0.5f;
                btCollisionWorld::ClosestRayResultCallback result(a, b);
                room.bare.rayTest(a, b, result);
                // The fraction stays 1 when nothing is hit. Passing it on keeps the compiler from
                // dropping the test.
                benchmark::DoNotOptimize(result.m_closestHitFraction);
            }
        });
}
BENCHMARK(ThreeHundredShortRays)->UseManualTime();

static void FortyWalkers(benchmark::State& state) {
    Room room;
    std::vector<CharacterController*> walkers;
    for (int i = 0; i < 40; i++) {
        walkers.push_back(SceneObject::Create("CharacterController").Add<CharacterController>());
        walkers.back()->GetTransform().SetPosition(Room::Spot(i));
    }
    // Bullet's height is the distance between the centres of the two round ends, so this capsule
    // is 1 + 2 * 0.5 = 2 tall.
    btCapsuleShape capsule(0.5f, 1);
    int step = 0;
    MeasureAgainst(
        state,
        [&] {
            // Counted only here; the bare half reads the same counter for its directions. Walker i
            // takes the direction of its neighbour after 50 steps, so the walkers change course
            // instead of pressing against one wall.
            step++;
            for (int i = 0; i < 40; i++)
                walkers[static_cast<size_t>(i)]->Move(Room::Direction(i + step / 50) * 0.08f + Physics::gravity);
        },
        [&] {
            // One horizontal and one vertical sweep.
            for (int i = 0; i < 40; i++) {
                // Half the capsule's height is 1, so its lowest point starts 0.05 above the
                // walker's position and the sweep doesn't begin in contact with the floor. The
                // bare half only reads positions; the walkers are moved by the game's half.
                Vec3 position = walkers[static_cast<size_t>(i)]->Position() + Vec3{0, 1.05f, 0};
                // Both sweeps start from the same place, as the first result isn't applied before
                // the second.
                for (Vec3 direction : {Room::Direction(i + step / 50) * 0.08f, Physics::gravity}) {
                    btTransform a = Room::At(position), b = Room::At(position + direction);
                    btCollisionWorld::ClosestConvexResultCallback result(a.getOrigin(), b.getOrigin());
                    room.bare.convexSweepTest(&capsule, a, b, result);
                    benchmark::DoNotOptimize(result.m_closestHitFraction);
                }
            }
        });
}
BENCHMARK(FortyWalkers)->UseManualTime();
