/*
 * Pins the account rules to worked numbers: upgrade prices, energy limits, battle pass rewards,
 * milestones, player names and booster shares. The tests share no state and call static functions
 * directly, several of them from a table of inputs and expected results.
 */
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticNameChange.h"
#include "data/CConfigStaticRewards.h"
#include "data/ids/EChapterId.h"
#include <gtest/gtest.h>

using Rules = CAccountRules;

// Each perk takes 5 % off, and a half is rounded to the even number: 30 with one perk is 28.5 and
// costs 28, while 50 is 47.5 and costs 48.
TEST(AccountCosts, BusinessmanPerksLowerUpgradePrices) {
    const struct {
        int price, perks, paid;
    } cases[] = {{1000, 0, 1000}, {1000, 1, 950}, {1000, 2, 900}, {30, 1, 28},
                 {50, 1, 48},     {10, 1, 10},    {10, 2, 9},     {15, 2, 14}};
    for (auto [price, perks, paid] : cases)
        EXPECT_EQ(Rules::GetUpgradePrice({1, price, 1}, perks), paid) << price << " with " << perks;
}

TEST(AccountCosts, PerksAndThePassRaiseTheEnergyLimit) {
    // The other limits are compared with this one, so the base value can change without touching
    // the test.
    const int usual = Rules::GetMaxEnergy(false, false, false);
    EXPECT_EQ(Rules::GetMaxEnergy(false, false, true), usual + 5) << "as its menu says";
    EXPECT_GT(Rules::GetMaxEnergy(true, false, false), usual);
    EXPECT_GT(Rules::GetMaxEnergy(true, true, false), Rules::GetMaxEnergy(true, false, false));
}

// A tier takes 250 kills, from tier 1 up to 24 at 5750 kills. The first extra reward follows 600
// kills later, and a million kills still give just 5.
TEST(AccountCosts, KillsUnlockTiersOfTheBattlePass) {
    const struct {
        int kills, tier, extras, unclaimed; // in the free track
    } cases[] = {{0, 1, 0, 1},      {249, 1, 0, 1},    {250, 2, 0, 2},    {5749, 23, 0, 23},
                 {5750, 24, 0, 24}, {6349, 24, 0, 24}, {6350, 24, 1, 25}, {1'000'000, 24, 5, 29}};
    for (auto [kills, tier, extras, unclaimed] : cases) {
        EXPECT_EQ(Rules::GetPassTier(kills), tier) << kills;
        EXPECT_EQ(Rules::GetExtraRewards(kills), extras) << kills;
        EXPECT_EQ(Rules::GetUnclaimedPassRewards(kills, 0, 0, false), unclaimed) << kills;
        // The pass adds one reward per tier but no second set of extras: 6350 kills with one
        // reward claimed give 25 - 1 + 24 = 48.
        EXPECT_EQ(Rules::GetUnclaimedPassRewards(kills, 1, 0, true), unclaimed - 1 + tier) << kills;
    }
}

TEST(AccountCosts, MilestonesDependOnRoomsAndHeroLevel) {
    const auto& rewards = CConfigGameValues::rewards();
    // Having got to Chapter2 is enough for the room reward of Chapter1, but the hero reward there
    // also needs hero level 1.
    const Rules::SProgress progress{EChapterId::Chapter2, 20};
    const struct {
        EChapterId chapter;
        ERewardForRoom id;
        int heroLevel;
        bool isReached;
    } cases[] = {
        {EChapterId::Chapter1, ERewardForRoom::Chapter1Reward4, 0, true},
        {EChapterId::Chapter2, ERewardForRoom::Chapter2Reward2, 0, true},
        {EChapterId::Chapter2, ERewardForRoom::Chapter2Reward3, 0, false},
        {EChapterId::Chapter3, ERewardForRoom::Chapter3Reward1, 0, false},
        {EChapterId::Chapter1, ERewardForRoom::Chapter1HeroReward1, 0, false},
        {EChapterId::Chapter1, ERewardForRoom::Chapter1HeroReward1, 1, true},
    };
    for (const auto& [chapter, id, heroLevel, isReached] : cases)
        EXPECT_EQ(Rules::IsReached(rewards.GetAllRewardsForChapter(chapter)->At(id), progress, heroLevel), isReached)
            << EnumName(id);
}

TEST(AccountCosts, NamesHaveALimitedLengthAndNoSpecialCharacters) {
    const std::pair<const char*, bool> cases[] = {
        {"ab", false},
        {"abc", true},
        {"Žofie 🦊", true},
        {"eighteen letters !!", false},
        {"a name of eightee", true},
        {"a_b", false},
        {"§ 12", false},
        {"a<b>c", false},
    };
    for (auto [name, isAllowed] : cases)
        EXPECT_EQ(CConfigStaticNameChange::IsAllowed(name), isAllowed) << name;
    EXPECT_EQ(CConfigStaticNameChange::GetPrice(1), 0);
    EXPECT_EQ(CConfigStaticNameChange::GetPrice(2), 50);
}

TEST(AccountCosts, BoostersOfOneTypeAddUp) {
    const EBoosterId running[] = {EBoosterId::SilverCoinsNormal, EBoosterId::SilverCoinsBig, EBoosterId::XpBig};
    EXPECT_FLOAT_EQ(Rules::GetBoosterShare(EBoosterEffectType::SoftCurrencyBonus, 2, running), 0.04f + 0.85f);
    // No scrap booster is in the list, so the whole 0.2 comes without one.
    EXPECT_FLOAT_EQ(Rules::GetBoosterShare(EBoosterEffectType::ScrapBonus, 12, running), 0.2f);
}
