/*
 * Checks whom an explosion reaches, how often it hits and what a death in the middle of it may set
 * off. Dummies stand at chosen coordinates, so each expected health follows from distance, layer
 * and damage. A grenade takes effect within the call, while burning ground needs the world to run.
 */
#include "agents/actions/CAgentActionDie.h"
#include "agents/explosions/CExplosionDice.h"
#include "agents/explosions/CExplosionGrenade.h"
#include "battle/traps/CMolotov.h"
#include "tests/agents/BattleFixture.h"

class ExplosionTest : public BattleFixture {
protected:
    void Explode(Vec3 position, CAgent* shooter, float radius = 3) {
        world.Spawn<CExplosionGrenade>().Explode(position, {0, 1, 0}, shooter, 40, radius, 0, 0, 0, 0,
                                                 CObjectLayerMask::Enemies());
    }
};

TEST_F(ExplosionTest, HitsEachFighterInRangeOnce) {
    // The limit lies at 3.5 for a radius of 3: 3.49 is hit, 3.51 is not. Height doesn't count, or
    // the fighter 5 units up would be missed.
    CDummy &shooter = Dummy({0, 0, 10}), &edge = Dummy({3.49f, 0, 10}), &beyond = Dummy({-3.51f, 0, 10}),
           &above = Dummy({0, 5, 9}), &friendly = Dummy({1, 0, 10});
    friendly.Get<CAgentCollider>()->SetLayer(CObjectLayer::Minion());
    Explode({0, 0, 10}, &shooter);
    EXPECT_EQ(edge.Health(), 60);
    EXPECT_EQ(above.Health(), 60);
    EXPECT_EQ(beyond.Health(), 100);
    EXPECT_EQ(friendly.Health(), 100);
    EXPECT_EQ(shooter.Health(), 100);
    EXPECT_EQ(shooter.DamageCounter(), 80);
    world.Spawn<CExplosionDice>().Explode({}, {0, 1, 0}, nullptr, 40, 50, 0, 0, 0, 0, LayerMask::All());
    EXPECT_EQ(edge.Health(), 60);
}

TEST_F(ExplosionTest, DeathsMayCauseFurtherExplosions) {
    std::vector<CDummy*> row;
    for (int i = 0; i < 4; i++) {
        CDummy* dummy = row.emplace_back(&Dummy({static_cast<float>(i) * 3, 0, 10}, 30));
        dummy->AgentActionHandler.OnAgentAction.Add(Bind(dummy, [this, dummy](CAgentAction& action) {
            if (action.ActionType() == EAgentActionType::Die && action.IsActive())
                Explode(dummy->Position(), dummy);
        }));
    }
    // This reaches x = 1.5, so just the first dummy at x = 0. Each death then reaches the next
    // dummy 3 units away, and the chain must finish inside this call because the world doesn't
    // step before the check.
    Explode({-2, 0, 10}, nullptr);
    for (CDummy* dummy : row)
        EXPECT_TRUE(dummy->IsDead());
}

TEST_F(ExplosionTest, BurningGroundHitsTwiceASecondUntilItFades) {
    Pool<CPoolIdExplosions, CMolotov>(
        pools.explosion, EExplosionId::Molotov,
        {{"duration", 3.0f}, {"blendOutDelay", 1.0f}, {"collisionMask", LayerMask::Of(CObjectLayer::Enemies())}});
    CDummy &inside = Dummy({1.2f, 0, 10}), &outside = Dummy({3, 0, 10});
    auto* fire = pools.explosion.Get<CMolotov>(static_cast<int>(EExplosionId::Molotov));
    fire->Explode({0, 1, 10}, {0, 1, 0}, nullptr, 10, 3, 0, 0, 0, 0, LayerMask::All());
    world.Run(2.3f);
    // Five hits at half-second intervals span 2 s, so the first must come almost at once. During
    // the final second, the blendOutDelay, nobody is hit.
    EXPECT_EQ(inside.touches, 5);
    EXPECT_EQ(outside.touches, 0);
    EXPECT_EQ(inside.Health(), 100); // each victim decides how much damage it takes
    world.Run(0.6f);
    EXPECT_EQ(inside.touches, 5);
    EXPECT_TRUE(fire->GetObject().IsActive());
    world.Run(0.2f);
    EXPECT_FALSE(fire->GetObject().IsActive());
}
