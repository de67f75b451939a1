/*
 * Checks the life of debuffs on a dummy: damage ticks, renewal, the end by time or by death, and
 * the colour shown. The tests add debuffs through the agent and watch its controller, the effects
 * parented to the dummy's centre, and the particle pools. The colour test instead calls the shader
 * effect directly, without a running debuff.
 */
#include "agents/effects/CShaderEffectBehavir.h"
#include "data/CResources.h"
#include "data/records/CConfigDebuff.h"
#include "platform/render/Figure.h"
#include "tests/agents/BattleFixture.h"

class DebuffTest : public BattleFixture {
protected:
    DebuffTest() {
        for (EParticleId id : {EParticleId::BlazeEffect, EParticleId::PoisonEffect})
            Pool<CPoolIdParticles, CExtendedBehaviour>(pools.particles, id);
    }
    // Each tick costs at least 1.
    int Lost(const CDummy& dummy) const { return static_cast<int>(100 - dummy.Health()); }
};

TEST_F(DebuffTest, LastsLongerWhenRenewed) {
    const CConfigDebuff& blaze = *CResources::GetDebuffsConfig(EDebuffType::Blaze);
    ASSERT_TRUE(blaze.singleInstanceOnly);
    CDummy& dummy = Dummy({0, 0, 10});
    auto* debuffs = dummy.DebuffsController();
    std::string heard;
    debuffs->OnDebuffAdded.Add(Bind(&dummy, [&](EDebuffType) { heard += "+"; }));
    debuffs->OnDebuffExpired.Add(Bind(&dummy, [&](EDebuffType) { heard += "-"; }));
    dummy.AddDebuff(EDebuffType::Blaze);
    // Two and a half periods hold exactly two ticks, with half a period to spare on both sides.
    world.Run(blaze.damageFrequency * 2.5f);
    EXPECT_EQ(Lost(dummy), 2);
    const Transform& hand = *debuffs->ParticleParent();
    for (int i = 0; i < 2; i++) { // the second time just before it ends
        dummy.AddDebuff(EDebuffType::Blaze);
        // A renewal must not add a second effect beside the first.
        EXPECT_EQ(hand.ChildCount(), 1);
        world.Run(blaze.duration - 0.25f); // the visible fire ends a little earlier
        EXPECT_TRUE(debuffs->HaveDot(EDebuffType::Blaze));
        EXPECT_EQ(hand.ChildCount(), 0);
    }
    // Passes the 0.25 s that were left. Three additions and a single expiry give "+++-": a renewal
    // is reported as added, but the debuff it renews is not reported as expired.
    world.Run(0.5f);
    EXPECT_FALSE(debuffs->HaveDot(EDebuffType::Blaze));
    EXPECT_EQ(heard, "+++-");
}

TEST_F(DebuffTest, EndsWithItsVictim) {
    // With a health of 2, the ticks kill the dummy within the 2.5 s below. Death must end its
    // debuffs, and a dead dummy must take no new ones.
    CDummy& dummy = Dummy({0, 0, 10}, 2);
    dummy.AddDebuff(EDebuffType::Poison);
    dummy.AddDebuff(EDebuffType::Blaze);
    world.Run(2.5f);
    EXPECT_TRUE(dummy.IsDead());
    EXPECT_FALSE(dummy.DebuffsController()->HaveDot(EDebuffType::Poison));
    dummy.AddDebuff(EDebuffType::Blaze);
    EXPECT_FALSE(dummy.DebuffsController()->HaveDot(EDebuffType::Blaze));
    // Both effects were returned to the pool exactly once, so the next two are different objects.
    EXPECT_NE(pools.particles.Get(static_cast<int>(EParticleId::BlazeEffect)),
              pools.particles.Get(static_cast<int>(EParticleId::BlazeEffect)));
}

TEST_F(DebuffTest, StrongestDebuffSetsTheColour) {
    auto& agent = Dummy({0, 0, 10});
    auto* looks = agent.GetObject().Add<CShaderEffectBehavir>();
    auto* figure = agent.GetObject().Add<Figure>();
    looks->Init(&agent);
    // Returns 0 while the effect keyword is off, so one number tells both whether a colour is
    // shown and which.
    auto shown = [&]() -> float { // red as a number for the colour
        if (!figure->GetMaterial()->HasKeyword("_ABILITYEFFECT_ON"))
            return 0;
        auto* value = figure->Values().Find(CShaderEffectBehavir::CVarying::MeshEffectColor);
        return std::get<Vec4>(*value).x;
    };
    constexpr float blaze = 1, poison = 0.7f;
    looks->OnDebuffStart(EDebuffType::Poison);
    EXPECT_EQ(shown(), poison);
    looks->OnDebuffStart(EDebuffType::Blaze);
    EXPECT_EQ(shown(), blaze);
    // The poison was never ended, so its colour must come back.
    looks->OnDebuffEnd(EDebuffType::Blaze);
    EXPECT_EQ(shown(), poison);
    // The poison still runs here; the return to the pool must clear its colour all the same.
    looks->OnReturnToPool();
    EXPECT_EQ(shown(), 0);
}
