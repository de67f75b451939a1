/*
 * Checks what reduces, blocks or answers damage to the hero. Open() loads a new battle, Explode()
 * delivers one hit straight to his handler, and Lost() reads the result from the run, which holds
 * his health. The projectile tests ask for the damage without letting the shot hit, so one shot
 * can be evaluated again after the hero, the enemy or the run has changed.
 */
#include "agents/CHitzone.h"
#include "agents/explosions/CExplosion.h"
#include "agents/player/CPlayerImmortalityGrpahics.h"
#include "agents/projectiles/CProjectileEnemy.h"
#include "battle/CObjectLayer.h"
#include "data/ids/EAbilityId.h"
#include "data/records/CConfigAi.h"
#include "platform/animation/ClipPlayer.h"
#include "pools/CPoolHolder.h"
#include "tests/agents/HeroFixture.h"

// An explosion without effects.
class CTestExplosion final : public CExplosion {
    DESCRIBED(CTestExplosion)

protected:
    void PlaySound() override {}
};
DESCRIBE(CTestExplosion, CExplosion)
END

class HeroDamage : public HeroFixture {
protected:
    // Skips the search for victims, so radius and layers play no part and each call is exactly one
    // hit. The explosion lies 2 units in front of him along z, so its force pushes him towards
    // negative z.
    void Explode(CAgent* shooter, float damage, float force = 0) {
        auto& explosion = world.Spawn<CTestExplosion>();
        explosion.SetOwner(shooter);
        explosion.SetDamage(damage);
        explosion.SetForce(force);
        explosion.SetPosition(hero->Position() + Vec3{0, 0, 2});
        hero->OnHitZoneExplosionHit(explosion);
    }
    float Lost() const { return run->MaxHealth() - run->Health(); }
};

TEST_F(HeroDamage, EachAttackerDamagesOnceASecond) {
    Open();
    CAgentEnemy &one = Enemy({4, 0, 30}), &other = Enemy({-4, 0, 30});
    Explode(&one, 10);
    // Measured instead of assumed to be 10, since damage with an owner may be scaled on its way.
    // Without an owner it arrives unchanged, which is why the later sums add exactly 20 for two
    // hits.
    float first = Lost();
    EXPECT_GT(first, 0);
    Explode(&one, 10);
    EXPECT_NEAR(Lost(), first, 0.01f);
    Explode(&other, 10); // another attacker can damage him in the same frame
    EXPECT_NEAR(Lost(), 2 * first, 0.01f);
    Explode(nullptr, 10); // explosions without an owner always damage him
    Explode(nullptr, 10);
    EXPECT_NEAR(Lost(), 2 * first + 20, 0.01f);
    world.Run(1.05f);
    Explode(&one, 10);
    EXPECT_NEAR(Lost(), 3 * first + 20, 0.01f);
}

TEST_F(HeroDamage, OverlappingFiresDamageLikeOne) {
    std::vector<float> lost;
    // Each round loads a new battle, so the loss starts at zero. The large health keeps him alive
    // through all hits, otherwise the loss would be cut off at his maximum.
    for (int fires : {1, 5}) {
        Open({{"health", 10000.0f}});
        Enemy({4, 0, 38}); // or the fires would go out
        auto& pool = CPoolHolder::Current()->explosion;
        for (int i = 0; i < fires; i++) {
            pool.Get<CExplosion>(static_cast<int>(EExplosionId::Molotov))
                ->Explode(Position(), {0, 1, 0}, nullptr, 10, 3, 0, 0, 0, 0, CObjectLayerMask::Player());
            world.Run(0.13f);
        }
        world.Run(2.5f);
        lost.push_back(Lost());
    }
    EXPECT_GT(lost[0], 40);
    // The five fires start 0.13 s apart and so burn a little longer in total than one. That may
    // add one more hit of 10, but not a multiple of the damage.
    EXPECT_NEAR(lost[1], lost[0], 11);
}

// An instant kill has a sound, and would reset the chance of the next shot.
TEST_F(HeroDamage, ExplosionsNeverKillInstantly) {
    Open({{"abilities", std::vector(100, EAbilityId::OneShootOneKill)}}); // the chance is 100 % now
    hero->WeaponController()->SetEnabled(false);
    CAgentEnemy& enemy = Enemy({4, 0, 30});
    world.Run(5);
    EXPECT_FALSE(hero->GetShootersExplosionDamage(world.Spawn<CTestExplosion>(), enemy).isInstantKill);
    CBlockers::Hold untouched;
    enemy.SetImmortal(true, untouched);
    EXPECT_FALSE(hero->IsInstaKill(&enemy));
    // The counterpart to the first check: once the enemy is mortal again a kill is certain, so the
    // explosion's refusal above can't be down to luck.
    enemy.SetImmortal(false, untouched);
    EXPECT_TRUE(hero->IsInstaKill(&enemy));
}

TEST_F(HeroDamage, DodgesImmortalityAndCompletedRoomsPreventDamage) {
    struct Case {
        const char* name;
        std::function<void()> close;
    };
    CBlockers::Hold locker;
    const Case cases[] = {
        {"a dodge",
         [&] {
             run->DodgeChance = 0.9f;
             // The chance of 0.9 is limited to 0.8, and a roll of 0.79 is still just below that,
             // so he dodges.
             Random::Script(std::array{0.79f});
         }},
        {"immortality", [&] { hero->SetImmortal(true, locker); }},
        {"a completed room", [&] { battle->Room().SetCompleted(true, true); }},
    };
    for (const Case& one : cases) {
        Open();
        hero->SetHealth(100, false, false);
        one.close();
        Explode(nullptr, 30);
        EXPECT_FLOAT_EQ(hero->Health(), 100) << one.name;
        // Healing must still work, which shows that the damage was blocked and his health wasn't
        // simply frozen.
        hero->Heal(10);
        EXPECT_FLOAT_EQ(hero->Health(), 110) << one.name;
        // The locker outlives each battle, so what the immortality case took is given back before
        // the next one loads.
        hero->SetImmortal(false, locker);
    }
}

TEST_F(HeroDamage, MaxHealthAbilityAlsoHeals) {
    Open();
    // Starting below the maximum tells healing by the gained amount from filling him up
    // completely.
    hero->SetHealth(100, false, false);
    const float most = hero->MaxHp();
    hero->AddAbility(EAbilityId::HealthMax);
    EXPECT_GT(hero->MaxHp(), most);
    EXPECT_NEAR(hero->Health() - 100, hero->MaxHp() - most, 1);
}

TEST_F(HeroDamage, DodgeChanceIsLimited) {
    Open();
    run->DodgeChance = 5;
    EXPECT_FLOAT_EQ(hero->DodgeChance(), 0.8f);
}

TEST_F(HeroDamage, DodgedExplosionsStillPush) {
    Open();
    CAgentEnemy& enemy = Enemy({4, 0, 30});
    run->DodgeChance = 1;
    // A roll of 0 is below the chance, so the hit is certainly dodged and only the push remains.
    Random::Script(std::array{0.0f});
    Vec3 before = Position();
    Explode(&enemy, 30, 8);
    EXPECT_NEAR(Lost(), 0, 0.01f);
    world.Run(0.5f);
    EXPECT_LT(Position().z, before.z - 1); // away from the explosion
}

TEST_F(HeroDamage, RevivalMakesImmortalForAWhile) {
    Open();
    Explode(nullptr, 1000);
    EXPECT_TRUE(hero->IsDead());
    EXPECT_FLOAT_EQ(hero->Health(), 0);
    hero->Heal(50); // too late
    EXPECT_FLOAT_EQ(hero->Health(), 0);

    hero->Revive(false);
    EXPECT_FALSE(hero->IsDead());
    EXPECT_TRUE(hero->IsReviving());
    EXPECT_FLOAT_EQ(hero->Health(), run->MaxHealth());
    // The stick is held while he is reviving, and he must not move.
    Thumb({1, 0});
    Vec3 before = Position();
    world.Run(0.5f);
    EXPECT_NEAR(Distance(Position(), before), 0, 0.01f);
    Lift();
    world.Run(0.6f);
    EXPECT_FALSE(hero->IsReviving());
    auto* aura = hero->InChildren<CPlayerImmortalityGrpahics>(true);
    // Hits from t = 0 to 3.5, eight in all, must leave him at full health. The loop ends 4 s after
    // its start, when the aura already plays its ending, and 0.3 s later the protection is over.
    for (float t = 0; t < 3.7f; t += 0.5f) {
        Explode(nullptr, 1000);
        EXPECT_TRUE(aura->GetObject().IsActive());
        EXPECT_FLOAT_EQ(hero->Health(), run->MaxHealth()) << t;
        world.Run(0.5f);
    }
    EXPECT_GT(aura->Get<ClipPlayer>()->State("End").time, 0) << "the aura must warn before it ends";
    world.Run(0.3f);
    EXPECT_FALSE(hero->IsImmortal());
    EXPECT_FALSE(aura->GetObject().IsActive());
}

TEST_F(HeroDamage, SecondChanceWorksOnce) {
    Open({{"givenPerk", EPerkId::SecondChance}});
    hero->SetHealth(5, false, false);
    // Both explosions have no owner, because the second one from the same attacker would be
    // ignored within a second and the perk would seem to work twice.
    Explode(nullptr, 1000);
    EXPECT_FLOAT_EQ(hero->Health(), 5);
    Explode(nullptr, 1000);
    EXPECT_TRUE(hero->IsDead());
}

TEST_F(HeroDamage, RevengeDamagesTheAttacker) {
    Open({{"givenPerk", EPerkId::Revenge}});
    CAgentEnemy& enemy = Enemy({4, 0, 30});
    float before = enemy.Health();
    Explode(&enemy, 10);
    EXPECT_GT(Lost(), 0);
    // The attacker loses 120, or whatever health it has left if that is less.
    EXPECT_FLOAT_EQ(before - enemy.Health(), std::min(before, 120.0f));
}

TEST_F(HeroDamage, ArmourReducesOnlyDamageToTheHero) {
    Open();
    CAgentEnemy &shooter = Enemy({4, 0, 30}), &other = Enemy({-4, 0, 30});
    auto& shot = world.Spawn<CProjectileEnemy>();
    shot.InitWithDir({.damage = 40, .dir = {0, 0, 1}, .owner = &shooter});
    auto damage = [&](CAgent& victim) {
        return shooter.GetShootersProjectileDamage(shot, *victim.HitZones()[0]).damage;
    };
    // Both values are taken before the armour is added and compared with the same shot afterwards,
    // so the armour must be looked up when the damage is computed, not when the shot is fired.
    const float bare = damage(*hero), friendly = damage(other);
    Json::Fill(*run, R"({"initialPlayerInfo": {"itemBonuses": [{"type": 7, "value": 0.25}]}})");
    run->Init();
    EXPECT_GT(bare, 0);
    EXPECT_FLOAT_EQ(damage(*hero), 0.75f * bare);
    EXPECT_FLOAT_EQ(damage(other), friendly);
}

TEST_F(HeroDamage, DamageIsComputedOnImpact) {
    Open({{"damage", 10.0f}, {"bonuses", std::vector<CInitialItemBonus>{{EItemSpecialBonus::DamageToBoss, 0.5f}}}});
    CAgentEnemy& enemy = Enemy({4, 0, 30});
    auto& shot = world.Spawn<CProjectileEnemy>();
    // The shot carries just its factor of 3 and no damage of its own. With a damage of 10 it
    // yields 30, against a boss 30 * 1.5 = 45, and as a critical hit 30 * 2 = 60.
    shot.InitWithDir({.dir = {0, 0, 1}, .owner = hero, .damageMod = 3});
    run->CriticalChance = 0;
    EXPECT_FLOAT_EQ(hero->GetShootersProjectileDamage(shot, *enemy.HitZones()[0]).damage, 3 * run->Damage);
    enemy.Config->isBoss = true;
    EXPECT_FLOAT_EQ(hero->GetShootersProjectileDamage(shot, *enemy.HitZones()[0]).damage, 4.5f * run->Damage);
    // Undone so that the boss bonus doesn't mix with the critical factor checked next.
    enemy.Config->isBoss = false;
    run->CriticalChance = 1;
    CAgent::SProjectileHitInfo info = hero->GetShootersProjectileDamage(shot, *enemy.HitZones()[0]);
    EXPECT_TRUE(info.isCritical);
    EXPECT_FLOAT_EQ(info.damage, 6 * run->Damage);
    run->AddAbility(EAbilityId::DamageRage);
    hero->SetHealth(run->MaxHealth() / 2, false, false);
    run->CriticalChance = 0;
    info = hero->GetShootersProjectileDamage(shot, *enemy.HitZones()[0]);
    // One copy of the ability at half health adds a quarter: 30 * 1.25 = 37.5.
    EXPECT_NEAR(info.damage, 3 * 1.25f * run->Damage, 0.3f);
}
