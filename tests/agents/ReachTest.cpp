/*
 * Checks in the hero's yard how far two dangers reach: the plate of a spike trap and the track
 * that a burning tornado leaves behind. Both tests put the hero in a place, run the world briefly
 * and compare his health with what it was before.
 */
#include "battle/CObjectLayer.h"
#include "battle/traps/CTrapBase.h"
#include "platform/content/Content.h"
#include "tests/agents/HeroYard.h"

TEST_F(HeroYard, SpikesHurtWhoStandsOnTheirPlateAndNobodyBesideIt) {
    Open();
    const Vec3 middle{-4, 0, 20};
    for (auto [beside, isHurt] : {std::pair(2.2f, false), {1.2f, true}}) {
        Put(middle + Vec3{beside, 0, 0});
        auto* spikes = Instantiate(Content::Load<CTrapBase>("traps/Spikes"));
        spikes->GetTransform().SetPosition(middle);
        // The trap is made when the yard is already open, so the test itself passes on the calls
        // that ready and start it.
        spikes->OnRoomInited();
        spikes->OnRoomActivate(true);
        const float before = hero->Health();
        world.Run(0.1f);
        EXPECT_EQ(hero->Health() < before, isHurt) << beside;
        Destroy(&spikes->GetObject());
    }
}

TEST_F(HeroYard, TheTrackOfABurningTornadoBurns) {
    Open();
    Put({-6, 0, 20});
    CAgentEnemy& foe = Foe({8, 0, 36});
    SShot tornado{.projectileId = EProjectileId::FireTornado, .damage = 10, .projectileSpeed = 10};
    tornado.startPosition = {0, 1, 8};
    tornado.dir = {0, 0, 1};
    tornado.owner = &foe;
    tornado.damageGeometryCollisionLayerMask = CObjectLayerMask::Player();
    yard->ProjectilesManager->FireProjectileKineticInDir(tornado);
    world.Run(1.2f);
    // Read before the hero is moved, because Put steps a frame in which the track may already burn
    // him.
    const float before = hero->Health();
    Put({0.5f, 0, 15}); // it has gone on
    world.Run(0.5f);
    EXPECT_LT(hero->Health(), before);
}
