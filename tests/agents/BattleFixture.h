// An empty battle with a floor, walls, dummies and pools of its own.
#pragma once
#include "agents/CAgentCollider.h"
#include "agents/CHitzoneAgent.h"
#include "agents/effects/CDebuffsController.h"
#include "agents/projectiles/CProjectilesManager.h"
#include "battle/Battle.h"
#include "battle/CObjectLayer.h"
#include "battle/grid/CCollisionsDetector.h"
#include "engine/pools/CReturnToPoolAfterTime.h"
#include "platform/physics/CapsuleCollider.h"
#include "platform/scene/Transform.h"
#include "pools/CPoolHolder.h"
#include "pools/CPoolIdExplosions.h"
#include "pools/CPoolIdOthers.h"
#include "pools/CPoolIdParticles.h"
#include "pools/CPoolIdProjectiles.h"
#include "tests/TestWorld.h"
#include "tests/agents/Walls.h"
#include "tests/content/range/CDummy.h"

// The constructor builds the battle in steps: pools and projectiles manager, then the initialised
// grid, which becomes the current battle's grid before the collision detector is spawned. Tests
// then register the shots they need with PoolShot, place targets with Dummy and fire what Shot
// returns.
class BattleFixture : public testing::Test {
protected:
    BattleFixture() : pools(world.Spawn<CPoolHolder>()), manager(world.Spawn<CProjectilesManager>()) {
        auto& grid = world.Spawn<CRoomGrid>();
        grid.Init();
        CurrentBattle::SetGrid(&grid);
        world.Spawn<CCollisionsDetector>();
        for (EParticleId id : {EParticleId::Default, EParticleId::BloodImpact})
            Pool<CPoolIdParticles, CReturnToPoolAfterTime>(pools.particles, id, {{"destroyDelay", 0.5f}});
    }

    // Stands on the floor, with a radius of half a unit.
    CDummy& Dummy(Vec3 position, float health = 100) {
        // The object stays inactive until its components are added and their fields are written,
        // so whatever activation starts finds the radius, health and centre already set. The
        // closing step lets one frame pass before the caller gets the dummy.
        SceneObject& object = SceneObject::Create("Dummy");
        object.SetActive(false);
        object.SetLayer(CObjectLayer::Enemies());
        object.GetTransform().SetPosition(position);
        SceneObject& center = SceneObject::Create("Center", &object.GetTransform());
        // One unit above the feet, the height at which Shot flies. The same transform holds the
        // debuff particles and serves as the dummy's centre.
        center.GetTransform().SetLocalPosition({0, 1, 0});
        world.Set(*object.Add<CAgentCollider>(), {{"radius", 0.5f}});
        object.Add<CDebuffsController>();
        world.Set(*object.Get<CDebuffsController>(), {{"particleParent", &center.GetTransform()}});
        world.Set(*object.Add<CHitzoneAgent>(), {{"doHitEffects", false}});
        auto* dummy = object.Add<CDummy>();
        world.Set(*dummy, {{"startHealth", health}, {"centerPosition", &center.GetTransform()}});
        object.SetActive(true);
        world.Step();
        return *dummy;
    }

    // A pooled template with these two components.
    template <class PoolId, class T, class Id>
    void Pool(CPoolControllerBase& pool, Id id, TestWorld::Fields fields = {}) {
        // The fixture keeps ownership of the template, and the vector holds pointers, so this
        // reference survives later growth. The id and the fields of T must be written before Init
        // receives the template.
        SceneObject& pooled = *templates.emplace_back(SceneObject::CreateTemplate(EnumName(id)));
        auto* poolId = pooled.Add<PoolId>();
        world.Set(*poolId, {{"poolId", id}});
        world.Set(*pooled.Add<T>(), fields);
        pool.Init({poolId});
    }
    template <class T> void PoolShot(EProjectileId id, TestWorld::Fields fields = {}) {
        Pool<CPoolIdProjectiles, T>(pools.projectiles, id, fields);
    }
    // Flies 10 units per second along z, one unit above the floor.
    SShot Shot(EProjectileId id, CAgent* owner = nullptr) const {
        // Without a hit, the flight ends at z = 2 + 30 = 32 after 30 / 10 = 3 seconds. The damage
        // mask matches the layer that Dummy assigns.
        return {.projectileId = id,
                .damage = 10,
                .projectileSpeed = 10,
                .projectileMaxTravelDistance = 30,
                .startPosition = {0, 1, 2},
                .dir = {0, 0, 1},
                .owner = owner,
                .staticGeometryCollisionMask = CObjectLayerMask::StaticGeometry(),
                .damageGeometryCollisionLayerMask = CObjectLayerMask::Enemies()};
    }

    // Must stay the first member: pools and manager are initialised from it, and the templates are
    // destroyed before it.
    TestWorld world;
    std::vector<std::unique_ptr<SceneObject>> templates;
    CPoolHolder& pools;
    CProjectilesManager& manager;
};
