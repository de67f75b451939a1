/*
 * Checks how fighters take damage, die and run their actions, using dummies and a bullet that is
 * handed straight to a hit zone. Listen writes what an agent reports into one string, so that a
 * test can compare the events and their order at once. The other tests read health, the shooter's
 * damage counter or the action objects. Actions come from a pool, so a pointer kept after its
 * action has ended may be handed out again.
 */
#include "agents/actions/CAgentActionDie.h"
#include "agents/actions/CAgentActionFireAi.h"
#include "agents/actions/CAgentActionLookAtAi.h"
#include "agents/actions/CAgentActionPain.h"
#include "agents/actions/CAgentActionPlayAnimAtIndex.h"
#include "agents/projectiles/IProjectile.h"
#include "data/ids/EEnemyWeapon.h"
#include "platform/text/Format.h"
#include "tests/agents/BattleFixture.h"

namespace {
// A projectile that doesn't fly.
class Bullet final : public IProjectile {
public:
    Bullet(float damage, CAgent* owner) : damage(damage), owner(owner) {}
    float DamageMod() const override { return 1; }
    float Damage() const override { return damage; }
    Vec3 Force() const override { return {}; }
    CAgent* Owner() const override { return owner; }
    Vec3 Direction() const override { return {0, 0, 1}; }

private:
    float damage;
    CAgent* owner;
};
} // namespace

class AgentTest : public BattleFixture {
protected:
    // Appends "+" for a started action, "-" for a success and "!" for a failure, and bare numbers
    // for the share of health left. Pain is skipped, as it would clutter the string.
    void Listen(CAgent& agent) {
        agent.AgentActionHandler.OnAgentAction.Add(Bind(&agent, [this](CAgentAction& action) {
            if (action.ActionType() != EAgentActionType::Pain)
                heard += EnumName(action.ActionType()) + (action.IsActive() ? "+ " : action.IsSuccess() ? "- " : "! ");
        }));
        agent.OnHealthPercentageChange().Add(
            Bind(&agent, [this](float share) { heard += Format("{0:0.##} ", share); }));
    }
    void Hit(CAgent& victim, float damage, CAgent* shooter = nullptr) {
        // The bullet lives on the stack, so nobody may keep a reference to it after this call.
        Bullet bullet(damage, shooter);
        victim.OnHitZoneHit(bullet, *victim.HitZones()[0], {});
    }
    std::string heard;
};

TEST_F(AgentTest, HitsNotifyListenersUntilDeath) {
    CDummy& victim = Dummy({0, 0, 10}, 10);
    Listen(victim);
    float damage = 0;
    victim.AgentActionHandler.OnAgentAction.Add(Bind(&victim, [&](CAgentAction& action) {
        if (auto* die = action.As<CAgentActionDie>())
            damage = die->VictimDamage;
    }));
    Hit(victim, 4);
    Hit(victim, 30);
    // From 10 health, 4 damage leaves 0.6 and the next hit leaves 0, which is reported before the
    // death begins.
    EXPECT_EQ(heard, "0.6 0 Die+ ");
    // The death carries the full damage of the last hit, not the 6 that were left to lose.
    EXPECT_EQ(damage, 30);
    EXPECT_TRUE(victim.IsDead());
    EXPECT_EQ(victim.Health(), 0);
    Hit(victim, 30); // in the same frame
    victim.AddHealth(5);
    EXPECT_EQ(heard, "0.6 0 Die+ ");
    EXPECT_EQ(victim.Health(), 0);
}

TEST_F(AgentTest, DamageIsRoundedAndCreditedToTheShooter) {
    CDummy &victim = Dummy({0, 0, 10}), &shooter = Dummy({0, 0, 20});
    struct {
        float damage, left;
        int credit;
    } cases[] = {{2.5f, 98, 2}, {3.5f, 94, 6}, {0.4f, 94, 6}};
    for (auto& one : cases) {
        Hit(victim, one.damage, &shooter);
        EXPECT_EQ(victim.Health(), one.left) << one.damage;
        EXPECT_EQ(shooter.DamageCounter(), one.credit) << one.damage;
    }
    // Costs 3, from 94 to 91, though rounding to the nearest would give 2.
    Hit(victim, 2.1f); // without a shooter
    EXPECT_EQ(victim.Health(), 91);
    shooter.verdict.isInstantKill = true;
    Hit(victim, 1, &shooter);
    EXPECT_TRUE(victim.IsDead());
    // An instant kill adds nothing to the credit.
    EXPECT_EQ(shooter.DamageCounter(), 6);
}

TEST_F(AgentTest, ImmortalFightersCanOnlyBeHealed) {
    CDummy &victim = Dummy({0, 0, 10}), &shooter = Dummy({0, 0, 20});
    Hit(victim, 50);
    CBlockers::Hold star, dive;
    victim.SetImmortal(true, star);
    victim.SetImmortal(true, star);
    victim.SetImmortal(true, dive);
    // One release ends a hold that was set twice, but immortality lasts as long as another one is
    // left. Here dive still protects, so the 90 damage is credited yet takes no health.
    victim.SetImmortal(false, star);
    Hit(victim, 90, &shooter);
    EXPECT_EQ(victim.Health(), 50);
    EXPECT_EQ(shooter.DamageCounter(), 90);
    victim.AddHealth(70);
    // 50 and 70 would be 120, but healing stops at the maximum.
    EXPECT_EQ(victim.Health(), 100);
    victim.SetImmortal(false, dive);
    victim.SetHealth(0, false, false); // without dying
    EXPECT_FALSE(victim.IsDead());
    EXPECT_EQ(victim.Health(), 0);
}

TEST_F(AgentTest, NewActionEndsTheOldOneUnlessBothMayRun) {
    CDummy& agent = Dummy({0, 0, 10});
    Listen(agent);
    auto* first = CAgentActionLookAtAi::Get(&agent, {}, 1);
    agent.AgentActionHandler.Add(first);
    auto* second = CAgentActionLookAtAi::Get(&agent, {}, 1);
    agent.AgentActionHandler.Add(second);
    second->SetSuccess();
    // The old action is reported as failed before the new one is reported as started.
    EXPECT_EQ(heard, "LookAtAi+ LookAtAi! LookAtAi+ LookAtAi- ");
    // Actions are pooled, first in, first out. Those of earlier tests come before.
    for (int older = 0; CAgentActionLookAtAi::Get(&agent, {}, 1) != first; older++)
        ASSERT_LT(older, 1000);
    // The first action ended earlier, so it went back to the pool earlier and comes out right
    // before the second.
    EXPECT_EQ(CAgentActionLookAtAi::Get(&agent, {}, 1), second);

    heard.clear();
    auto fire = [&] {
        auto* shot =
            CAgentActionFireAi::Get(&agent, EEnemyWeapon::Melee, {}, {}, 0, {}, 0, 0, 0, false, {}, nullptr, nullptr);
        agent.AgentActionHandler.Add(shot);
        return shot;
    };
    auto *left = fire(), *right = fire();
    EXPECT_NE(left, right);
    left->SetSuccess();
    EXPECT_TRUE(right->IsActive());
    right->SetFailed();
    EXPECT_EQ(heard, "FireAi+ FireAi+ FireAi- FireAi! ");
    // An action can end once. Ending it again is an error, not ignored.
    EXPECT_ANY_THROW(right->SetSuccess());
}

TEST_F(AgentTest, ListenersMayEndTheAction) {
    CDummy& agent = Dummy({0, 0, 10});
    agent.AgentActionHandler.OnAgentAction.Add(Bind(&agent, [&](CAgentAction& action) {
        if (action.IsActive())
            action.SetSuccess();
    }));
    // The listener ends the action while it is being added. The finishing step then has to notice
    // this, because a second SetSuccess throws.
    EXPECT_NO_THROW(agent.AgentActionHandler.AddAndFinish(CAgentActionPain::Get(&agent, 3, true)));
}
