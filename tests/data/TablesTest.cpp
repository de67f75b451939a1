/*
 * Checks the game's static tables, which are shared and reached through CConfigGameValues. A walk
 * over the tables follows their references to rewards, items, boosters and products, and the other
 * tests look up fixed rows and compare them with known values. Much of the rest pins how a failed
 * lookup answers, since this differs by method: a null pointer, a None value, an exception, or a
 * logged message that LoggedErrors collects. Three tests fill a small table of their own instead,
 * to exercise sorting and validation with rows the game doesn't have.
 */
#include "data/CAdsController.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticArena.h"
#include "data/CConfigStaticBattlePass.h"
#include "data/CConfigStaticBoosters.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticDailyDeals.h"
#include "data/CConfigStaticDailyRewards.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticLuckyWheel.h"
#include "data/CConfigStaticPerks.h"
#include "data/CConfigStaticQuests.h"
#include "data/CConfigStaticRewards.h"
#include "data/CConfigStaticSkills.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "data/CConfigStaticTreasureJourney.h"
#include "data/ids/EChapterId.h"
#include "data/ids/EItemId.h"
#include "data/ids/EQuestId.h"
#include "platform/core/Errors.h"
#include "tests/data/LoggedErrors.h"
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <latch>
#include <thread>

using testing::ElementsAre;
using testing::IsEmpty;
using Lines = std::vector<std::string>;

TEST(GameValues, AreCreatedOnceByAnyThread) {
    // The latch holds the threads until the fourth has arrived, so that their calls of Init
    // overlap as closely as possible.
    std::latch together(4);
    const CConfigStaticChapter* seen[4];
    std::vector<std::jthread> threads;
    // Each thread writes to its own element of seen, so the array needs no lock. The name chapters
    // is a reference, so the capture stays bound to that element when the loop moves on.
    for (auto& chapters : seen)
        threads.emplace_back([&] {
            together.arrive_and_wait();
            CConfigGameValues::Init();
            chapters = &CConfigGameValues::chapters();
        });
    // Destroying a jthread joins it, so the writes to seen are finished before the loop below
    // reads them.
    threads.clear();
    for (auto* chapters : seen)
        EXPECT_EQ(chapters, seen[0]);
}

// All ids that a table refers to must exist.
TEST(GameValues, ReferOnlyToExistingRows) {
    const CConfigStaticRewards& rewards = CConfigGameValues::rewards();
    const CConfigStaticItem& items = CConfigGameValues::items();
    // None means that no reward is set and is accepted. EXPECT_TRUE doesn't stop the test, so one
    // run lists the broken ids together, by name.
    auto knowsReward = [&](ERewardId id) {
        EXPECT_TRUE(id == ERewardId::None || rewards.allRewards.Has(id)) << EnumName(id);
    };
    // The parameter is generic because constant rewards, level rewards and milestone rewards are
    // separate types that share the fields guarantedItems and boosters.
    auto knowsContent = [&](const auto& reward) {
        // The item table answers an unknown id with null, so the pointer itself is the check.
        for (const auto& [item, count] : reward.guarantedItems)
            EXPECT_TRUE(items[item]) << EnumName(item);
        for (EBoosterId booster : reward.boosters)
            EXPECT_TRUE(CConfigGameValues::boosters().GetBooster(booster)) << EnumName(booster);
    };

    // Rows come in several classes, and the pointer cast gives null for those that aren't constant
    // rewards. Only the constant ones are checked for listed items and boosters.
    for (const auto& [id, reward] : rewards.allRewards)
        if (auto* constant = dynamic_cast<const CConfigStaticRewards::CRewardConstant*>(reward.get()))
            knowsContent(*constant);
    // The comma runs both checks as one loop body: first the crate id, then the items and boosters
    // given directly.
    for (const auto& [id, reward] : rewards.rewardsForPlayerLevel)
        knowsReward(reward.crate), knowsContent(reward);
    for (const auto& [chapter, milestones] : rewards.rewardsForChapterMilestones)
        for (const auto& [id, reward] : milestones)
            knowsReward(reward.crate), knowsContent(reward);
    std::ranges::for_each(rewards.LootCrateCycle, knowsReward);

    for (const auto& [id, product] : CConfigGameValues::store().Products) {
        std::ranges::for_each(product->rewards, knowsReward);
        // Only special offers carry a list of products that must be bought first, so other
        // products are skipped here.
        if (auto* offer = dynamic_cast<const CProductSpecialOffer*>(product.get())) {
            for (EProductId required : offer->requieredBoughtProducts)
                EXPECT_TRUE(CConfigGameValues::store().Products.Has(required));
        }
    }
    for (const auto& [type, quests] : CConfigGameValues::quests().questsByType)
        for (const CQuestBase& quest : quests)
            std::ranges::for_each(quest.reward, knowsReward);
    // The inner list holds pointers, so the two tracks are visited with the same code and without
    // being copied.
    for (const auto& pass : CConfigGameValues::battlePass().battlePassConfigs)
        for (const auto* track : {&pass.freeRewards, &pass.premiumRewards})
            for (const auto& tier : *track)
                std::ranges::for_each(tier.rewards, knowsReward);
    std::ranges::for_each(CConfigGameValues::battlePass().extraRewards, knowsReward);
    for (const auto& [league, prizes] : CConfigGameValues::arena().rewards)
        for (const auto& prize : prizes)
            knowsReward(prize.reward);
    for (const auto& reward : CConfigGameValues::dailyRewards().entryRewards)
        std::ranges::for_each(reward.rewards, knowsReward);
    for (const auto& reward : CConfigGameValues::dailyRewards().dailyRewards)
        std::ranges::for_each(reward.rewards, knowsReward);
    for (const auto& event : CConfigGameValues::luckyWheel().luckyWheelEvents)
        knowsReward(event.reward);
    for (const auto& step : CConfigGameValues::treasureJourney().GetRewards())
        knowsReward(step.RewardId);
    // The final reward has a getter of its own and is therefore checked besides the steps.
    knowsReward(CConfigGameValues::treasureJourney().GetFinalReward().RewardId);
}

TEST(Rewards, AreFoundById) {
    const CConfigStaticRewards& rewards = CConfigGameValues::rewards();
    // A cast to a reference throws std::bad_cast if the row has another class, so this also checks
    // the kind of reward, not only that the id is found.
    auto& crate = dynamic_cast<const CConfigStaticRewards::CRewardChapterBased&>(rewards[ERewardId::LootCrateSmall]);
    EXPECT_EQ(crate.totalItems, 2);
    auto& first = dynamic_cast<const CConfigStaticRewards::CRewardConstant&>(rewards[ERewardId::TutorialCrate]);
    EXPECT_EQ(first.softCurrency, 200);
    // This must be ASSERT: the next lines read element 2, which would be out of bounds in a
    // shorter list.
    ASSERT_EQ(first.guarantedItems.size(), 3u);
    EXPECT_EQ(first.guarantedItems[2].item, EItemId::Armor_ClothVest);
    EXPECT_EQ(first.guarantedItems[2].count, 10);
    auto& boosters = dynamic_cast<const CConfigStaticRewards::CRewardConstant&>(rewards[ERewardId::BoostersPack]);
    EXPECT_EQ(boosters.boosters.size(), 12u);

    // The enum has this id but the table has no row for it. Unlike the item table, which returns
    // null, this operator returns a reference and has to throw.
    EXPECT_THROW(rewards[ERewardId::DailyRewardsDay4], KeyNotFound);
    EXPECT_THROW(rewards[EChapterId::Tutorial], KeyNotFound);
    // EXPECT_THROW would check only the type, while the chapter's name in the text matters too.
    // FAIL ends the test if nothing is thrown.
    try {
        rewards.GetDropChancesPerChapter(EChapterId::Tutorial);
        FAIL();
    } catch (const KeyNotFound& missing) {
        EXPECT_STREQ(missing.what(), "Pro chapter Tutorial nejsou definovana drop data");
    }
    // The cycle is indexed from 0, so 7, 39 and 59 are the eighth, fortieth and sixtieth crates.
    EXPECT_EQ(rewards.LootCrateCycle[7], ERewardId::LootCrateBig);
    EXPECT_EQ(rewards.LootCrateCycle[39], ERewardId::LootCrateMedium);
    EXPECT_EQ(rewards.LootCrateCycle[59], ERewardId::VaticanSupportCrate);
    EXPECT_EQ(rewards.GetLootCrateScrapCost(EChapterId::Chapter5), 140);
}

TEST(Rewards, AreFoundByLevelAndRoom) {
    const CConfigStaticRewards& rewards = CConfigGameValues::rewards();
    // The argument is the player's level, not the number of the reward: level 120 leads to
    // Reward40. A level without a reward, such as 4 below, gives null.
    EXPECT_EQ(rewards.GetRewardForPlayerLevel(120)->key, ERewardForLevel::Reward40);
    EXPECT_EQ(rewards.GetRewardForPlayerLevel(120)->value.luckyWheelSpins, 200);
    EXPECT_EQ(rewards.GetRewardForPlayerLevel(4), nullptr);

    // both modes have a reward at 10
    EXPECT_EQ(rewards.GetRewardForChapterMilestone(EChapterId::Chapter1, 10)->key, ERewardForRoom::Chapter1Reward1);
    // The same chapter and the same number as above lead to another key, so the two lookups must
    // not share their rows.
    EXPECT_EQ(rewards.GetRewardForChapterHeroLevel(EChapterId::Chapter1, 10)->key, ERewardForRoom::Chapter1HeroReward3);
    auto* last = rewards.GetRewardForChapterMilestone(EChapterId::Chapter5, 15);
    EXPECT_EQ(last->key, ERewardForRoom::Chapter5Reward3);
    EXPECT_EQ(last->value.rewardVisual, ERewardVisualId::LootCrateBig);
    // A chapter without milestones gives null here, although indexing the rewards by the same
    // chapter throws.
    EXPECT_EQ(rewards.GetRewardForChapterMilestone(EChapterId::Tutorial, 10), nullptr);

    // Expected boosters at hero level 5 for the four chapter ids with the values 2 to 5: i = 0
    // reads id 2 and expects ScrapBig, i = 3 reads id 5 and expects ScrapBig again. Renumbering
    // EChapterId would shift these pairs.
    EBoosterId atFive[] = {EBoosterId::ScrapBig, EBoosterId::SilverCoinsBig, EBoosterId::XpBig, EBoosterId::ScrapBig};
    for (int i = 0; i < 4; i++)
        EXPECT_THAT(rewards.GetRewardForChapterHeroLevel(static_cast<EChapterId>(i + 2), 5)->value.boosters,
                    ElementsAre(atFive[i]));
}

TEST(Items, HaveLevelsDependingOnTheirRarity) {
    const CConfigStaticItem& items = CConfigGameValues::items();
    // Created before the lookups, so that messages they log are caught from here on.
    LoggedErrors errors;
    // A maximum is the last level an item can reach, and a threshold belongs to the step that
    // leaves a level. With a highest maximum of 79 the last threshold is therefore at 78, and
    // asking for 79 throws below.
    EXPECT_EQ(items.GetMaxLevelItem(ERarity::Common), 19);
    EXPECT_EQ(items.GetMaxLevelItem(EItemId::Weapon_Smg3000), 59);
    EXPECT_EQ(items.GetMaxLevelItem(ERarity::Transcendent), 79);
    EXPECT_EQ(items.GetPartsCountForLevel(0, ERarity::Epic), 1);
    EXPECT_EQ(items.GetPartsCountForLevel(78, ERarity::Epic), 400);
    // Only the first pair names its type; the braces after it take the same one. The level is
    // streamed into the message because the line number is the same for each sample.
    for (auto [level, silver] : {std::pair(8, 500), {9, 700}, {28, 12500}, {48, 85000}, {74, 360000}, {78, 560000}})
        EXPECT_EQ(items.GetLevelUpThreshold(level).silverPrice, silver) << level;
    // With 5 parts in hand 35 are still missing, so level 17 needs 40. At 19, the maximum for
    // Common, nothing more is needed and 3 parts in hand give -3: a surplus comes out negative and
    // isn't cut off at zero.
    EXPECT_EQ(items.GetRemainingPartsCount(17, ERarity::Common, 5), 35);
    EXPECT_EQ(items.GetRemainingPartsCount(19, ERarity::Common, 3), -3);
    EXPECT_THROW(items.GetLevelUpThreshold(79), IndexOutOfRange);
    EXPECT_THROW(items.GetLevelUpThreshold(-1), IndexOutOfRange);
    // Indices out of range are reported by the exception alone and leave nothing in the log.
    EXPECT_THAT(errors.Take(), IsEmpty());

    // Indexing is the quiet way to ask whether an item exists: it gives null and logs nothing. The
    // getters below fall back to None, false or 0 and do log.
    EXPECT_EQ(items[EItemId::SuperItem_Harpoon], nullptr);
    EXPECT_THAT(errors.Take(), IsEmpty());
    EXPECT_EQ(items.GetRarityItem(EItemId::SuperItem_Harpoon), ERarity::None);
    EXPECT_FALSE(items.IsItemPremium(static_cast<EItemId>(5000)));
    EXPECT_EQ(items.GetMaxLevelItem(ERarity::None), 0);
    // The messages must come in the order of the three calls. An id without a name in the enum,
    // such as 5000, is printed as its number.
    EXPECT_THAT(errors.Take(), ElementsAre("Item SuperItem_Harpoon not found", "Item 5000 not found",
                                           "Pro cennost None nebyla nalezena hodnota!"));

    EXPECT_EQ(items.GetAllPremiumWeapons().front()->id, EItemId::Weapon_CommandoPlasmaRifle);
    EXPECT_EQ(items[EItemId::Attachment_Flask]->itemBonuses.size(), 2u);
}

TEST(Store, FindsProductsByIdAndStoreId) {
    const CConfigStaticStoreSortiment& store = CConfigGameValues::store();
    EXPECT_EQ(store.GetProductIdByStoreId("vandrel.battle_pass_2"), EProductId::BattlePassPremium_2);
    // An unknown store id gives None rather than an exception, so callers have to compare the
    // result.
    EXPECT_EQ(store.GetProductIdByStoreId("vandrel.champ11"), EProductId::None);
    LoggedErrors errors;
    EXPECT_EQ(store.GetProduct(EProductId::None), nullptr);
    // The whole message is the name of the id that was asked for.
    EXPECT_EQ(errors.Take(), Lines{"None"});

    // Depends on the order of the offers: a new one added at the end changes this expectation.
    EXPECT_EQ(store.SpecialOffers.back()->id, EProductId::SkillsPerksSpecialPack3);
    EXPECT_EQ(store.GetPremiumGuns().size(), CConfigGameValues::items().GetAllPremiumWeapons().size());
    // A gun's product and its first reward must have the same name. The ids belong to different
    // enums, so their names are compared, and at(0) throws if a product has no reward.
    for (EProductId gun : store.GetPremiumGuns()) {
        auto& reward = CConfigGameValues::rewards()[store.GetProduct(gun)->rewards.at(0)];
        EXPECT_EQ(EnumName(reward.rewardId), EnumName(gun));
    }
}

TEST(Champions, CostMoreWithEveryLevel) {
    const CConfigStaticChampion& champions = CConfigGameValues::champions();
    CConfigStaticChampion(); // constructing another table has no side effects
    // Samples lie at both ends, 1 and 80, and around the step from 20 to 21, where the holy water
    // jumps from 20 to 25 instead of rising by 1.
    for (auto [level, water, silver] : {std::array{1, 1, 500},
                                        {11, 11, 6000},
                                        {20, 20, 15000},
                                        {21, 25, 16000},
                                        {51, 80, 73000},
                                        {80, 100, 250000}}) {
        const SChampionUpgradeCost& cost = champions.GetUpgradeConst(EChampionId::None, level);
        EXPECT_EQ(cost.holyWaterPrice, water) << level;
        EXPECT_EQ(cost.softCurrencyPrice, silver) << level;
    }
    // Champion levels count from 1, so 0 is already out of range, as is 81 behind the last row.
    EXPECT_THROW(champions.GetUpgradeConst(EChampionId::None, 0), IndexOutOfRange);
    EXPECT_THROW(champions.GetUpgradeConst(EChampionId::None, 81), IndexOutOfRange);

    EXPECT_EQ(champions.GetChampionByStoreId("vandrel.champ13")->id, EChampionId::Champ13Exorcist);
    EXPECT_EQ(champions.GetChampionByStoreId(""), nullptr);
    // Number 14 stands before 13, so the list isn't sorted by the champions' numbers, and
    // ElementsAre checks the order too.
    EXPECT_THAT(champions.GetAllPremiumChampions(),
                ElementsAre(EChampionId::Champ11Tony, EChampionId::Champ12E12, EChampionId::Champ14Samurai,
                            EChampionId::Champ13Exorcist, EChampionId::Champ15GoldenMan));
}

TEST(Skills, HaveLimitsByAccountLevel) {
    const CConfigStaticSkills& skills = CConfigGameValues::skills();
    // A limit holds from its player level until the next one starts: 9 still has the limit 4 of
    // level 0, and 10 already has 9. Levels below the first row, such as -5, get the first limit.
    for (auto [player, skill] : {std::pair(-5, 4), {0, 4}, {9, 4}, {10, 9}, {79, 24}, {200, 29}})
        EXPECT_EQ(skills.GetMaxLevelByPlayerLevel(player), skill) << player;
    // The threshold is strictly above the given level, so 10 gives 20 and not 10. Nothing comes
    // after 80, so asking there throws.
    for (auto [player, next] : {std::pair(0, 10), {10, 20}, {60, 80}})
        EXPECT_EQ(skills.GetNextLevelThreshold(player), next) << player;
    EXPECT_THROW(skills.GetNextLevelThreshold(80), IndexOutOfRange);
    EXPECT_EQ(skills.GetSkillPrice(10).softCurrencyCost, 15000);
    // Prices end at 29, which is also the highest limit that a player reaches above.
    EXPECT_EQ(skills.GetSkillPrice(29).skillPointsCost, 3);
    EXPECT_THROW(skills.GetSkillPrice(30), IndexOutOfRange);
    EXPECT_THROW(skills[ESkillId::None], KeyNotFound);
    EXPECT_EQ(CConfigGameValues::perks()[EPerkId::Baptism].Price, 2);
}

TEST(Skills, RefuseAnInconsistentTable) {
    struct Skills final : CConfigStaticSkillsBase {
        // Build is called here and not by the base constructor, because Init reads both fields and
        // a virtual call from the base would not reach this class.
        Skills(std::vector<int> fromLevels, int prices) : fromLevels(std::move(fromLevels)), prices(prices) { Build(); }
        void Init() override {
            // The same skill limit of 30 is used throughout, so a table is consistent when it has
            // exactly 30 prices.
            for (int level : fromLevels)
                AddLevelLimit(level, 30);
            for (int i = 0; i < prices; i++)
                AddNextLevelPrice(1, 1);
        }
        std::vector<int> fromLevels;
        int prices;
    };
    // Gives the text of the refusal, or an empty text if the table was accepted. The explicit
    // return type copies the text, which would otherwise be gone together with the exception.
    auto errorOf = [](std::vector<int> fromLevels, int prices) -> std::string {
        try {
            Skills skills(std::move(fromLevels), prices);
        } catch (const std::exception& error) {
            return error.what();
        }
        return "";
    };
    EXPECT_EQ(errorOf({0, 10}, 30), "");
    // Equal levels are refused as well, so ascending is meant strictly.
    EXPECT_EQ(errorOf({0, 10, 10}, 30), "Skill level limits should be added in ascending order");
    EXPECT_EQ(errorOf({0, 10}, 29),
              "Number of skill levels with defined price is not equal to actual number of attainable levels");
}

TEST(Arena, FindsLeaguesAndTrophies) {
    const CConfigStaticArena& arena = CConfigGameValues::arena();
    EXPECT_EQ(arena.GetLeagueByChapter(EChapterId::Chapter12), EArenaLeague::League4);
    LoggedErrors errors;
    // A chapter outside the leagues gives None and a logged message, not an exception.
    EXPECT_EQ(arena.GetLeagueByChapter(EChapterId::Chapter2), EArenaLeague::None);
    EXPECT_EQ(errors.Take(), Lines{"Liga pro Chapter2 nebyla nalezena."});
    // The result is the given chapter, capped by the league: Chapter10 is returned as it is for
    // League4, but Chapter12 is cut to Chapter4 for League1. A chapter too low for the league is a
    // caller's error and asserts.
    EXPECT_EQ(arena.GetMaxLeagueChapter(EArenaLeague::League4, EChapterId::Chapter10), EChapterId::Chapter10);
    EXPECT_EQ(arena.GetMaxLeagueChapter(EArenaLeague::League1, EChapterId::Chapter12), EChapterId::Chapter4);
    EXPECT_THROW(arena.GetMaxLeagueChapter(EArenaLeague::League4, EChapterId::Chapter2), AssertionError);
    EXPECT_THROW(arena.GetMaxLeagueChapter(EArenaLeague::None, EChapterId::Chapter2), KeyNotFound);
    EXPECT_EQ(arena.GetPlayerTrophyRewardPerEvent(EArenaEvent::SuddenDeath, 0.5f), 3);
    EXPECT_EQ(arena.GetPlayerTrophyRewardPerEvent(EArenaEvent::TimeLimited, 0.99f), 7);
    EXPECT_THROW(arena.GetEvent(EArenaEvent::Standard), KeyNotFound);
}

TEST(Arena, SortsRewardsByRank) {
    CConfigStaticArenaBase arena;
    // Placements arrive out of order and 5 comes twice; both rows must be kept. The reward ids are
    // only fillers, as the test compares nothing but placements.
    for (int placement : {10, 1, 5, 5})
        arena.AddReward({EArenaLeague::League1, static_cast<ERewardId>(100 + arena.rewards.Size()), placement, false});
    // The last reward is stored with placement 0 and must stay at the end. Sorted by number it
    // would come first: 10, 1, 5, 5 become 1, 5, 5, 10, and then 0 follows.
    arena.AddLastReward(EArenaLeague::League1, ERewardId::None);
    std::vector<int64_t> placements;
    for (const auto& reward : *arena.GetAllRewardsForLeague(EArenaLeague::League1))
        placements.push_back(reward.finalPlacement);
    EXPECT_THAT(placements, ElementsAre(1, 5, 5, 10, 0));
    EXPECT_EQ(arena.GetAllRewardsForLeague(EArenaLeague::League2), nullptr);
}

TEST(BattlePass, ReportsTracksOfDifferentLength) {
    const CConfigStaticBattlePass& passes = CConfigGameValues::battlePass();
    // An index past the end gives null, while a negative one throws.
    EXPECT_EQ(passes.GetConfig(3), nullptr);
    EXPECT_THROW(passes.GetConfig(-1), IndexOutOfRange);
    EXPECT_EQ(passes.GetConfig(1)->premiumRewards[23].specialReward->id,
              CConfigStaticBattlePass::ESpecialBattlePassReward::Armor);
    EXPECT_EQ(passes.GetConfig(1)->premiumRewards[23].specialReward->value, 80);

    CConfigStaticBattlePassBase odd;
    // Of these passes only the second is reported, at index 1 counted from 0, where the premium
    // track is one tier shorter than the free one. A longer premium track, 24 against 20, is
    // accepted.
    for (auto [free, premium] : {std::pair(23, 23), {23, 22}, {20, 24}}) {
        CConfigStaticBattlePassBase::CBattlePassConfig pass;
        pass.freeRewards.resize(free);
        pass.premiumRewards.resize(premium);
        odd.AddBattlePass(pass);
    }
    LoggedErrors errors;
    odd.ValidateBattlePasses();
    EXPECT_EQ(errors.Take(), Lines{"Battle pass na indexu 1 nema pozadovany pocet polozek"});
}

TEST(Quests, AreFoundByIdAndType) {
    // The same quest id exists for several types with different goals, so an id alone doesn't name
    // a quest.
    auto* weekly = CConfigStaticQuests::GetQuest(EQuestId::KillEnemies, EQuestType::Weekly);
    EXPECT_EQ(weekly->progressPoints.min, 2500);
    EXPECT_EQ(CConfigStaticQuests::GetQuest(EQuestId::KillEnemies, EQuestType::Daily)->progressPoints.max, 400);
    // A quest missing from an existing type gives null, but a type without quests of its own
    // throws.
    EXPECT_EQ(CConfigStaticQuests::GetQuest(EQuestId::CompleteDailyQuests, EQuestType::Daily), nullptr);
    EXPECT_THROW(CConfigStaticQuests::GetQuest(EQuestId::KillEnemies, EQuestType::None), KeyNotFound);
    std::vector<size_t> counts;
    for (const auto& [type, quests] : CConfigGameValues::quests().questsByType)
        counts.push_back(quests.size());
    // The counts follow the order in which questsByType is walked, so adding a quest or reordering
    // types changes this list.
    EXPECT_THAT(counts, ElementsAre(1, 13, 1, 10, 1, 4));
}

TEST(SmallTables, HandleIndicesOutOfRange) {
    const CConfigStaticDailyRewards& daily = CConfigGameValues::dailyRewards();
    // Days are indexed from 0, so 6 is the seventh day and 7 is already past the end.
    EXPECT_THAT(daily.GetDailyReward(6)->rewards,
                ElementsAre(ERewardId::DailyRewardsDay7, ERewardId::ChurchSupportCrate));
    EXPECT_EQ(daily.GetDailyReward(7), nullptr);
    EXPECT_EQ(daily.GetEntryReward(1)->cooldownInSecs, 600);
    EXPECT_THROW(daily.GetEntryReward(-1), IndexOutOfRange);

    const CConfigStaticLuckyWheel& wheel = CConfigGameValues::luckyWheel();
    EXPECT_EQ(wheel.GetPart(7).rewardValue, 100);
    // The wheel has parts 0 to 7, and a miss on either side is a missing key here, not an index
    // out of range.
    EXPECT_THROW(wheel.GetPart(8), KeyNotFound);
    EXPECT_THROW(wheel.GetPart(-1), KeyNotFound);
    // A large event index still finds a row. Comparing addresses shows that 40 and 14 give the
    // very same row and not just an equal one.
    EXPECT_EQ(&wheel.GetEvent(40), &wheel.GetEvent(14));

    const CConfigStaticTreasureJourney& journey = CConfigGameValues::treasureJourney();
    EXPECT_EQ(journey.GetRewardAt(11)->RewardId, ERewardId::TreasureJourney12);
    EXPECT_EQ(journey.GetRewardAt(12), nullptr);

    EXPECT_EQ(CConfigGameValues::dailyDeals().GetDailyDealSlotUnlockChapter(EDailyDealSlot::Slot7),
              EChapterId::Chapter5);
    EXPECT_THROW(CConfigGameValues::dailyDeals().GetDailyDealSlotUnlockChapter(EDailyDealSlot::None), KeyNotFound);
    EXPECT_EQ(CConfigGameValues::boosters().GetBooster(EBoosterId::None), nullptr);
    EXPECT_EQ(CConfigGameValues::ads()[EAdType::None], nullptr);
    EXPECT_EQ(CConfigGameValues::ads()[EAdType::RewardedCrate]->delayBetweenAdsInSecs, 3600);
}
