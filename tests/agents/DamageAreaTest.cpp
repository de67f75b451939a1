/*
 * Checks that areas which hurt the hero agree with what is seen of them. Each test opens the room,
 * puts the hero inside or beside spikes, a burning trail, a flame or a ground fire, and compares
 * his health before and after some time. The reading before must be taken right ahead of the span
 * it judges, because earlier damage would blur the result. Other checks follow particles, lights
 * and active objects until the effect has ended.
 */
#include "agents/explosions/CExplosion.h"
#include "agents/projectiles/CProjectileBase.h"
#include "battle/CObjectLayer.h"
#include "battle/traps/CTrapBase.h"
#include "data/ids/EExplosionId.h"
#include "platform/content/Content.h"
#include "platform/render/Light.h"
#include "platform/render/Particles.h"
#include "pools/CPoolHolder.h"
#include "tests/agents/HeroFixture.h"

TEST_F(HeroFixture, SpikesDamageOnlyOnTheirPlate) {
    Open();
    const Vec3 middle{-4, 0, 20};
    // The edge of the plate lies between these two distances from its middle along x.
    for (auto [beside, isHurt] : {std::pair(2.2f, false), {1.2f, true}}) {
        Put(middle + Vec3{beside, 0, 0});
        auto* spikes = Instantiate(Content::Load<CTrapBase>("traps/Spikes"));
        spikes->GetTransform().SetPosition(middle);
        // The trap is created by hand, so the test itself makes the two room calls, first the
        // setup and then the activation.
        spikes->OnRoomInited();
        spikes->OnRoomActivate(true);
        const float before = hero->Health();
        world.Run(0.1f);
        EXPECT_EQ(hero->Health() < before, isHurt) << beside;
        // Otherwise the first trap would still stand in the same place during the second pass.
        Destroy(&spikes->GetObject());
    }
}

// Crosses the room.
static SShot Tornado() {
    SShot tornado{.projectileId = EProjectileId::FireTornado, .damage = 10, .projectileSpeed = 10};
    tornado.startPosition = {0, 1, 8};
    tornado.dir = {0, 0, 1};
    tornado.damageGeometryCollisionLayerMask = CObjectLayerMask::Player();
    tornado.staticGeometryCollisionMask = CObjectLayerMask::StaticGeometry();
    return tornado;
}

// The trail fades out when the tornado has hit a wall. Then it doesn't hurt any more.
TEST_F(HeroFixture, FireTornadoLeavesABurningTrail) {
    Open();
    Put({-6, 0, 20});
    CAgentEnemy& enemy = Enemy({8, 0, 36});
    SShot tornado = Tornado();
    tornado.owner = &enemy;
    const SceneObject* ended = nullptr;
    // Keeps the object for the checks after the tornado's end. It stays null until then, which is
    // what the waiting loop below looks at.
    tornado.onDestroy = [&ended](IProjectile& shot) { ended = &dynamic_cast<CProjectileBase&>(shot).GetObject(); };
    battle->ProjectilesManager->FireProjectileKineticInDir(tornado);
    // At 10 units per second, the tornado gets from z = 8 to about z = 20, so the hero is put some
    // 5 units behind it and can be hurt only by the trail.
    world.Run(1.2f);
    const float before = hero->Health();
    Put({0.5f, 0, 15}); // the tornado has moved on
    world.Run(0.5f);
    EXPECT_LT(hero->Health(), before);

    Put({-6, 0, 20});
    // Waits for the tornado's end, but for 600 frames at most, so that a tornado which never ends
    // fails the check below instead of hanging the test.
    for (int i = 0; i < 600 && !ended; i++)
        world.Step(frame);
    ASSERT_TRUE(ended);
    const float after = hero->Health();
    // Back on the tornado's path, now while the trail fades. The object stays active for a while
    // after the end, yet the hero must lose nothing.
    Put({0, 0, 32});
    world.Run(0.2f);
    EXPECT_TRUE(ended->IsActive());
    world.Run(0.2f);
    EXPECT_FALSE(ended->IsActive());
    EXPECT_EQ(hero->Health(), after);
}

TEST_F(HeroFixture, ABurningTrailEndsWhenTheRoomIsCompleted) {
    Open();
    Put({-6, 0, 20});
    battle->ProjectilesManager->FireProjectileKineticInDir(Tornado());
    world.Run(1.2f);
    const Particles& trail = *battle->ProjectilesManager->Projectiles()[0]->InChildren<Particles>();
    EXPECT_GT(trail.Count(), 5);
    battle->ProjectilesManager->DisableAll();
    // Read after DisableAll, so only damage from the fading trail would count.
    const float before = hero->Health();
    Put({0.5f, 0, 15});
    world.Run(0.4f);
    EXPECT_TRUE(trail.GetObject().IsActive());
    EXPECT_EQ(trail.Count(), 0) << "it must fade out before the tornado is removed";
    world.Run(0.6f);
    EXPECT_EQ(hero->Health(), before);
}

TEST_F(HeroFixture, AFlameDoesNotHurtInACompletedRoom) {
    for (bool isCompleted : {false, true}) {
        Open();
        Put({0, 0, 12});
        SShot flame = Tornado();
        flame.projectileId = EProjectileId::Flame;
        battle->ProjectilesManager->FireProjectileKineticInDir(flame);
        const float before = hero->Health();
        // The flame starts 4 units before the hero and covers about 1 in this time, so the room is
        // completed while it is still on its way. The pass without completion proves that it would
        // have hurt him.
        world.Run(0.1f);
        if (isCompleted)
            battle->ProjectilesManager->DisableAll();
        world.Run(0.5f);
        EXPECT_EQ(hero->Health() < before, !isCompleted);
    }
}

// The flames must cover the damaging area. The second fire reuses the pooled object of the first.
TEST_F(HeroFixture, FlamesCoverTheDamagingArea) {
    Open();
    // Keeps the hero from shooting the enemy whose presence keeps the fire alive.
    hero->WeaponController()->SetEnabled(false);
    CAgentEnemy& enemy = Enemy({8, 0, 36}); // or the fire would go out
    constexpr Vec3 middle{-4, 0, 20};
    Put(middle + Vec3{1.2f, 0, 0});
    for (int fire = 0; fire < 2; fire++) {
        auto* ground = CPoolHolder::Current()->explosion.Get<CExplosion>(int(EExplosionId::Molotov));
        ground->Explode(middle, {0, 1, 0}, &enemy, 5, 3, 0, 0, 0, 0, CObjectLayerMask::Player());
        int burns = 0;
        for (float time = 0; time < 4.5f; time += frame) {
            const float before = hero->Health();
            world.Step(frame);
            // Only frames in which the hero loses health are judged: in each of them the flames
            // must have nearly full size and the light must be on. The count at the end makes sure
            // that there were such frames.
            if (hero->Health() >= before || time < 0.2f) // the flames are still growing
                continue;
            burns++;
            EXPECT_GT(ground->GetTransform().Find("Ground")->LocalScale().x, 0.95f) << "after " << time << " s";
            EXPECT_GT(ground->InChildren<Light>()->Strength(), 0);
        }
        EXPECT_GT(burns, 5);
    }
}

// Without enemies, the fire goes out early.
TEST_F(HeroFixture, BurntOutFiresHaveNoEffects) {
    Open();
    for (EExplosionId id : {EExplosionId::Molotov, EExplosionId::MolotovSuperItem, EExplosionId::Puddle}) {
        SCOPED_TRACE(EnumName(id));
        auto* ground = CPoolHolder::Current()->explosion.Get<CExplosion>(int(id));
        ground->Explode({-4, 0, 20}, {0, 1, 0}, nullptr, 5, 3, 0, 0, 0, 0, CObjectLayerMask::Player());
        world.Run(2.5f);
        // The fire object must still be active here, or the checks for light and particles would
        // say nothing about a burnt-out fire.
        ASSERT_TRUE(ground->GetObject().IsActive());
        EXPECT_EQ(ground->InChildren<Light>()->Strength(), 0);
        for (const Particles* pieces : ground->AllInChildren<Particles>())
            EXPECT_EQ(pieces->Count(), 0) << pieces->Name();
    }
}
