/*
 * Checks the hero's rules as plain calculations, without a scene. PlanShot() turns abilities into
 * a list of bullets, HeroRules supplies factors for rage, healing and damage, and Heapsort()
 * orders the targets. Because nothing depends on time or chance, exact results can be written
 * down, and a changed number means changed game balance.
 */
#include "agents/player/HeroRules.h"
#include "agents/player/FirePattern.h"
#include "agents/targets/CEnemyTargetSensor.h"
#include <gtest/gtest.h>
#include <string>

// Angle, offset, delay, force and damage factor of each bullet; "|" starts a volley.
static std::string Plan(const SShotPlan& plan) {
    std::vector<SPlannedBullet> bullets;
    PlanShot(plan, bullets);
    std::string text;
    for (const SPlannedBullet& b : bullets) {
        // Five numbers in %g format take at most 13 characters each, so the line fits with its
        // separators.
        char line[80];
        snprintf(line, sizeof line, "%s%g %g %g %g %g", b.opensVolley ? "|" : " ", b.angle, b.offset, b.delay, b.force,
                 b.damageMod);
        text += line;
    }
    return text;
}

TEST(HeroShot, AbilitiesAddBullets) {
    struct Case {
        const char* what;
        SShotPlan plan;
        const char* bullets;
    };
    // Bullets side by side are centred, so three of them lie at -0.5, 0 and 0.5. Extra shots are
    // listed before the main one although they leave later, at 0.12 and 0.24 s, each with half the
    // force of the previous one and without the charged damage. Further side or rear bullets
    // follow 0.06 s after the first.
    const Case cases[] = {
        {"plain", {.force = 8}, "|0 0 0 8 1"},
        {"three in front", {.force = 8, .frontBullets = 2}, "|0 -0.5 0 8 1 0 0 0 8 1 0 0.5 0 8 1"},
        {"two more shots, charged",
         {.force = 8, .damageMod = 3, .multishot = 2},
         "|0 0 0.12 4 1|0 0 0.24 2 1|0 0 0 8 3"},
        {"diagonal", {.force = 8, .diagonalBullets = 1}, "|0 0 0 8 1|35 0 0 2 1|-35 0 0 2 1"},
        {"diagonal, three copies", {.force = 8, .diagonalBullets = 3}, "|0 0 0 8 1"},
        {"sides", {.force = 8, .sideBullets = 2}, "|0 0 0 8 1|90 0 0 2 1|-90 0 0 2 1|90 0 0.06 2 1|-90 0 0.06 2 1"},
        {"behind", {.force = 8, .rearBullets = 2}, "|0 0 0 8 1|180 0 0 8 1|180 0 0.06 8 1"},
        {"a rocket starts beside him", {.weaponType = EPlayerWeaponType::AutoRocket, .force = 8}, "|0 0.5 0 8 1"},
    };
    for (const Case& c : cases)
        EXPECT_EQ(Plan(c.plan), c.bullets) << c.what;
}

TEST(HeroShot, OnlyTheMainVolleyIsCharged) {
    std::vector<SPlannedBullet> bullets;
    PlanShot({.projectileId = EProjectileId::Plasma,
              .overrideProjectile = EProjectileId::PlasmaBig,
              .muzzle = EMuzzleType::Big,
              .multishot = 1,
              .rearBullets = 1},
             bullets);
    // Stops the test here if the count is wrong, since the lines below index the list. The extra
    // shot comes first, the charged main shot second and the rear bullet last.
    ASSERT_EQ(bullets.size(), 3u);
    EXPECT_EQ(bullets[0].projectileId, EProjectileId::Plasma);
    EXPECT_EQ(bullets[0].startSound, SPlannedBullet::Multishot);
    EXPECT_EQ(bullets[1].projectileId, EProjectileId::PlasmaBig);
    EXPECT_EQ(bullets[1].muzzle, EMuzzleType::Big);
    EXPECT_EQ(bullets[2].projectileId, EProjectileId::Plasma);
    EXPECT_EQ(bullets[2].muzzle, EMuzzleType::Standard);
}

TEST(HeroRules, RageGrowsWithLostHealth) {
    EXPECT_FLOAT_EQ(HeroRules::DodgeRage(0.5f, 2), 0.08f); // further copies have no effect
    // Here copies do add up: half the health is lost, which gives 0.25 for each of the two.
    EXPECT_FLOAT_EQ(HeroRules::DamageRage(0.5f, 2), 1.5f);
    // A smaller factor is the stronger effect: with 90 % of his health lost it is 1 - 0.3 * 0.9 =
    // 0.73, and at full health it is 1.
    EXPECT_FLOAT_EQ(HeroRules::AttackSpeedRage(0.1f, 1), 0.73f);
    EXPECT_FLOAT_EQ(HeroRules::AttackSpeedRage(1, 1), 1);
    EXPECT_FLOAT_EQ(HeroRules::DamageRage(0.1f, 0), 1);
}

TEST(HeroRules, AbilitiesIncreaseHealing) {
    EXPECT_FLOAT_EQ(HeroRules::Heal(20, 50, 100, 0, 0).health, 20);
    // Each copy of the first ability adds a tenth: 20 * 1.2 = 24.
    EXPECT_FLOAT_EQ(HeroRules::Heal(20, 50, 100, 2, 0).health, 24);
    // The second ability raises the maximum only by healing that doesn't fit. 50 + 20 stays below
    // 100, so nothing is left over, while 81 + 20 leaves an excess of 1.
    EXPECT_FLOAT_EQ(HeroRules::Heal(20, 50, 100, 0, 1).maxHealthBoost, 0);
    EXPECT_FLOAT_EQ(HeroRules::Heal(20, 99, 100, 0, 1).maxHealthBoost, 2); // a tenth of the amount
    EXPECT_FLOAT_EQ(HeroRules::Heal(20, 81, 100, 0, 1).maxHealthBoost, 1); // at most the excess health
}

TEST(HeroRules, CriticalHitsAtLeastDoubleTheDamage) {
    EXPECT_FLOAT_EQ(HeroRules::Damage({.base = 10, .rage = 1.5f, .factor = 3}), 45);
    // The bonus is added to the doubling, not multiplied by it: 10 * (2 + 0.5) = 25.
    EXPECT_FLOAT_EQ(HeroRules::Damage({.base = 10, .isCritical = true, .criticalBonus = 0.5f}), 25);
}

// The order of equally distant enemies is fixed, too.
TEST(Targets, AreSortedByDistance) {
    struct Case {
        std::vector<float> distances;
        std::string order;
    };
    // Equal distances don't keep their input order, as {1, 1} gives "ba". Replacing the sort by a
    // stable one would change these results and so which of two enemies he aims at.
    for (const Case& c : {Case{{}, ""}, Case{{5}, "a"}, Case{{3, 1, 2}, "bca"}, Case{{1, 1}, "ba"},
                          Case{{2, 2, 1}, "cba"}, Case{{1, 1, 1}, "bca"}}) {
        std::vector<CEnemyTargetSensor::SNearbyEnemy> list;
        // The pointers are just letters in disguise, so the sort may move them but must not look
        // at the enemies behind them.
        for (size_t i = 0; i < c.distances.size(); i++)
            list.push_back({reinterpret_cast<CAgentEnemy*>('a' + i), c.distances[i]});
        CEnemyTargetSensor::Heapsort(list);
        std::string order;
        for (auto& entry : list)
            order += static_cast<char>(reinterpret_cast<uintptr_t>(entry.enemy));
        EXPECT_EQ(order, c.order);
    }
}
