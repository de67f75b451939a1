/*
 * Builds a fixed room in a Bullet collision world and queries it directly with rays and moving
 * capsules. Origins and directions are computed from indices, not drawn at random, so the work can
 * be repeated exactly. The results go only to DoNotOptimize, which keeps the compiler from
 * dropping the queries.
 */
#include "bench/PhysicsBaseline.h"
#include "platform/maths/Maths.h"
#include <benchmark/benchmark.h>
#include <btBulletCollisionCommon.h>
#include <vector>

namespace {
btVector3 Position(int i) {
    // x lies between -10 and 9.5 and z between 1 and 40.5, inside the walls. Index 3 gives x = 0.5
    // and z = 20.5. x repeats after 40 indices, z after 80.
    return {static_cast<float>(i * 7 % 40) / 2 - 10, 1.1f, static_cast<float>(i * 13 % 80) / 2 + 1};
}
btVector3 Direction(int i) {
    const Vec3 direction = RotateY({0, 0, 1}, static_cast<float>(i * 37));
    return {direction.x, direction.y, direction.z};
}
btTransform At(const btVector3& position) { return btTransform(btQuaternion::getIdentity(), position); }
} // namespace

struct PhysicsBaseline::World {
    World() {
        // The walls are 1 thick and leave x from -12 to 12 and z from 0 to 42 free.
        for (float side : {-1.0f, 1.0f}) {
            Add({side * 12.5f, 1, 21}, {1, 4, 44});
            Add({0, 1, 21 + side * 21.5f}, {26, 4, 1});
        }
        // Five rows of four: x is -7.5, -2.5, 2.5 or 7.5, and z goes from 5 to 33 in steps of 7.
        for (int i = 0; i < 20; i++)
            Add({static_cast<float>(i % 4) * 5 - 7.5f, 1, static_cast<float>(i / 4) * 7 + 5}, {2, 2, 1});
        broadphase.optimize();
    }
    ~World() {
        // The collision world holds plain pointers, and the objects are destroyed before it
        // because they are declared after it, so they must leave it first.
        for (auto& object : objects)
            all.removeCollisionObject(object.get());
    }
    void Add(const btVector3& position, const btVector3& size) {
        // Bullet expects half of the box's size.
        auto& shape = shapes.emplace_back(std::make_unique<btBoxShape>(size / 2));
        auto& object = objects.emplace_back(std::make_unique<btCollisionObject>());
        object->setCollisionShape(shape.get());
        object->setWorldTransform(At(position));
        all.addCollisionObject(object.get(), btBroadphaseProxy::StaticFilter, btBroadphaseProxy::AllFilter);
    }

    // The order of these members matters: the dispatcher and the collision world take the
    // addresses of those above them.
    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase broadphase;
    btCollisionWorld all{&dispatcher, &broadphase, &configuration};
    std::vector<std::unique_ptr<btBoxShape>> shapes;
    std::vector<std::unique_ptr<btCollisionObject>> objects;
    btCapsuleShape walker{0.5f, 1};
};

PhysicsBaseline::PhysicsBaseline() : world(std::make_unique<World>()) {}
PhysicsBaseline::~PhysicsBaseline() = default;

void PhysicsBaseline::Rays(int count, float length) {
    for (int i = 0; i < count; i++) {
        const btVector3 from = Position(i), to = from + Direction(i) * length;
        btCollisionWorld::ClosestRayResultCallback result(from, to);
        world->all.rayTest(from, to, result);
        benchmark::DoNotOptimize(result.m_closestHitFraction);
    }
}

void PhysicsBaseline::Sweeps(int count) {
    step++;
    for (int i = 0; i < count; i++) {
        // An integer division: each capsule keeps its direction for 50 steps, then takes that of
        // the next index.
        const btVector3 from = Position(i), to = from + Direction(i + step / 50) * 0.08f;
        btCollisionWorld::ClosestConvexResultCallback result(from, to);
        world->all.convexSweepTest(&world->walker, At(from), At(to), result);
        benchmark::DoNotOptimize(result.m_closestHitFraction);
    }
}
