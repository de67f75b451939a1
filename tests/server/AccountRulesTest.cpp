/*
 * Checks the server's account rules by calling them directly, with no network between. Each test
 * creates an account at a fixed time, sets its fields to the state it needs, then sends requests
 * through Serve or calls a rule itself, and compares the account or the response. Time moves only
 * where a test passes a later one, and random draws come from fixed seeds, so runs can be repeated
 * and compared. Where a test needs quests, deals or arena events, RenewAll has to run before they
 * are used.
 */
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBattlePass.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticProfile.h"
#include "data/CConfigStaticRewards.h"
#include "data/CSubtractiveRandom.h"
#include "data/ids/EItemId.h"
#include "data/ids/EQuestId.h"
#include "net/hits/CClaimBattlePassRewardRequest.h"
#include "net/hits/CClaimQuestRequest.h"
#include "net/hits/CEndBattleRequest.h"
#include "net/hits/CLevelSeenRequest.h"
#include "net/hits/CStartBattleRequest.h"
#include "net/hits/CUpdateInventorySlotsRequest.h"
#include "net/hits/CUpgradeItemRequest.h"
#include "server/Periods.h"
#include <gtest/gtest.h>
#include <map>
#include <set>

// Tests count time in seconds from here instead of reading the clock.
static constexpr int64_t start = 1'800'000'000;

using Server::Serve;

// A refused item doesn't fail the request: the response is Ok in all cases, and only the slot
// shows whether the item was accepted.
TEST(AccountRules, SlotsAcceptOnlyOwnedItemsOfTheirType) {
    using enum EEquipmentSlotId;
    CSubtractiveRandom random(3);
    Server::SHitContext context{start, random};
    CAccount account = CAccount::New("", start);
    // The boots are not among them, so the Boots case has an item of the right type that the
    // account doesn't own.
    for (EItemId item : {EItemId::Armor_ClothVest, EItemId::Armor_ClothPants, EItemId::Attachment_Flask})
        account.info.items.push_back({item, 0, 0});
    const struct {
        EEquipmentSlotId slot;
        EItemId item;
        bool isWorn;
    } cases[] = {
        {Torso, EItemId::Armor_ClothVest, true},
        {Torso, EItemId::Armor_ClothPants, false},
        {Legs, EItemId::Armor_ClothPants, true},
        {Legs, EItemId::Armor_ClothVest, false},
        {Boots, EItemId::Armor_ClothBoots, false},
        {Gun, EItemId::Armor_ClothVest, false},
        {Belt2, EItemId::Attachment_Flask, true},
        {Minion1, EItemId::Attachment_Flask, false},
        {Gun, EItemId::None, true},
        {Torso, static_cast<EItemId>(-1), false},
    };
    for (const auto& [slot, item, isWorn] : cases) {
        auto* held = FindIn(account.info.inventorySlots, slot, &STransportSlotInfo::id);
        const EItemId before = held->itemId;
        // The same request also selects a champion, so a slot change can be accepted while the
        // champion is refused.
        const CUpdateInventorySlotsRequest request({{slot, item}}, EChampionId::Champ2Artemis, ETutorialState::None);
        EXPECT_EQ(Serve(account, request, context)->error, EErrorState::Ok);
        EXPECT_EQ(held->itemId, isWorn ? item : before) << EnumName(slot) << " " << EnumName(item);
        // The next case for this slot then starts from None: the pants are refused on an empty
        // Torso, not on one that holds the vest.
        held->itemId = EItemId::None;
    }
    EXPECT_EQ(account.info.selectedChampion, EChampionId::Champ1YoungPriest) << "he doesn't own the champion";
}

// SetUnknownAside moves entries with ids this build doesn't know from account.info to
// account.unknown, and takes back those whose id has become known. In between, the account has to
// work without them.
TEST(AccountRules, UnknownIdsAreKeptForAnotherBuild) {
    constexpr auto item = static_cast<EItemId>(4242);
    constexpr auto champion = static_cast<EChampionId>(99);
    constexpr auto chapter = static_cast<EChapterId>(99);
    CSubtractiveRandom random(3);
    Server::SHitContext context{start, random};
    CAccount account = CAccount::New("", start);
    CTransportUserInfo& info = account.info;
    // The edits below reach into deals and quests by index, so the lists are filled first; at()
    // throws if one is too short.
    Server::RenewAll(account, context);
    Server::Give(account, {ERewardId::FreeCrate}, EServerCurrencyModificationSource::FreeChest, context);
    info.items.insert(info.items.begin(), {item, 3, 5});
    info.champions.push_back({champion, 7});
    info.selectedChampion = champion;
    info.inventorySlots.at(0).itemId = item;
    info.playerProgress = {chapter, chapter, 4};
    info.dailyDeals.deals.at(1).items = {{item, 2}};
    account.unseenRewards.at(0).reward.reward.rewards = {{item, {.addedParts = 10}}};
    CTransportQuest& quest = info.quests->activeQuests.at(1);
    quest.id = static_cast<EQuestId>(999);
    // The quest is complete, so missing progress can't be the reason why the claim below fails.
    quest.targetProgressPoints = quest.progressPoints = 1;
    // Takes the guid now, because `quest` refers into a list that SetUnknownAside may change.
    const CClaimQuestRequest claim(quest.guid, false);
    // The chapter is known and only the event isn't: one unknown id is enough to drop the open
    // battle.
    account.battle = COpenBattle{.chapter = EChapterId::Chapter1, .arenaEvent = static_cast<EArenaEvent>(999)};

    account.SetUnknownAside();
    EXPECT_FALSE(account.battle);
    EXPECT_EQ(Serve(account, claim, context)->error, EErrorState::InternalServerError);
    Server::RenewAll(account, context);
    const CTransportUserInfo record = account.Record(start);
    EXPECT_EQ(record.items.size(), 1);
    EXPECT_EQ(record.champions.size(), 1);
    EXPECT_EQ(record.selectedChampion, EChampionId::Champ1YoungPriest);
    EXPECT_EQ(record.inventorySlots.at(0).itemId, record.items[0].id) << "the gun slot isn't empty";
    EXPECT_EQ(record.playerProgress.maxUnlockedChapter, CConfigGameValues::chapters().GetMaxChapter()->id);
    EXPECT_TRUE(record.rewards->reward.rewards.empty());
    EXPECT_NE(record.dailyDeals.deals.at(1).items.at(0).id, item);

    ASSERT_EQ(account.unknown.items.size(), 1);
    EXPECT_EQ(account.unknown.items[0].level, 3);
    // The 5 parts held plus the 10 of the unseen reward. The reward loses the unknown item, but
    // its parts are kept with the item set aside.
    EXPECT_EQ(account.unknown.items[0].partsOnCurrentLevel, 15);
    EXPECT_EQ(account.unknown.champions.at(0).id, champion);
    EXPECT_EQ(account.unknown.progress->maxUnlockedChapter, chapter);
    account.unknown.items[0].id = EItemId::Armor_ClothVest; // as if this build knew the item
    account.SetUnknownAside();
    EXPECT_EQ(account.FindItem(EItemId::Armor_ClothVest)->level, 3);
    EXPECT_TRUE(account.unknown.items.empty());
}

// With the unlocked chapter gone, maxSeenChapter is what remains of the player's progress. The
// account must go on at chapter 3 and not fall back to the first.
TEST(AccountRules, AMissingChapterIsReplacedByTheLastSeenOne) {
    CSubtractiveRandom random(3);
    Server::SHitContext context{start, random};
    CAccount account = CAccount::New("", start);
    account.info.playerProgress.maxSeenChapter = EChapterId::Chapter3;
    account.info.playerProgress.maxUnlockedChapter = EChapterId::None;
    account.SetUnknownAside();
    Server::RenewAll(account, context);
    EXPECT_EQ(account.info.playerProgress.maxUnlockedChapter, EChapterId::Chapter3);
}

TEST(AccountRules, EnergyRefillsTickByTick) {
    CAccount account = CAccount::New("", start);
    account.info.energy = 20;
    // A tick takes 540 seconds, so 539 add nothing.
    account.BringUpToDate(start + 539);
    EXPECT_EQ(account.info.energy, 20);
    // After 1180 seconds two ticks are complete, which makes 22. The tick time moves to 1080 and
    // not to 1180, so the 100 seconds already waited count toward the third tick.
    account.BringUpToDate(start + 2 * 540 + 100);
    EXPECT_EQ(account.info.energy, 22);
    EXPECT_EQ(account.info.lastEnergyTickTime, start + 2 * 540) << "the current tick continues";
    account.info.perks = {{EPerkId::EnergySpeedBoost}, {EPerkId::MoreEnergy1}};
    // With the perks a tick has to be over within 432 seconds, 80% of 540, counted from the last
    // tick at 1080.
    account.BringUpToDate(start + 2 * 540 + 432);
    EXPECT_EQ(account.info.energy, 23);
    // Seven more ticks lead from 23 to 30, the limit with these perks, and they end long before
    // this time.
    account.BringUpToDate(start + 100'000);
    EXPECT_EQ(account.info.energy, 30);
    // At the limit the tick time follows the clock. If it stayed behind, the next energy spent
    // would come back at once, paid with the time waited at full energy.
    EXPECT_EQ(account.info.lastEnergyTickTime, start + 100'000) << "no tick runs at full energy";
    account.info.energy = 40;
    account.BringUpToDate(start + 200'000);
    EXPECT_EQ(account.info.energy, 40) << "rewards may exceed the limit";
}

// The phone's notification promises it, even before the first battle.
TEST(AccountRules, ADayWithoutBattlesDoublesTheScrapOfTheNext) {
    CSubtractiveRandom random(3);
    Server::SHitContext context{start, random};
    CAccount account = CAccount::New("", start);
    Server::RenewAll(account, context);
    EXPECT_EQ(account.info.scrapBoost, 1);
    // 87000 seconds are 24 hours and 10 minutes, so more than a whole day passes without a battle.
    context.now += 87000;
    Server::RenewAll(account, context);
    EXPECT_EQ(account.info.scrapBoost, 2);
}

TEST(AccountRules, XpRaisesSeveralLevelsUpToTheHighest) {
    CAccount account = CAccount::New("", start);
    // 33 XP lead from level 1 to 2 and 132 from 2 to 3; the last 5 stay as progress on level 3.
    account.AddXp(33 + 132 + 5);
    EXPECT_EQ(account.info.level, 3);
    EXPECT_EQ(account.info.xpOnCurrentLevel, 5);
    account.info.level = 119;
    // Two billion is close to the largest 32-bit int, 2,147,483,647, so the suffix makes the sum
    // 64 bits wide. Whatever exceeds the step to level 120 must not raise the level further.
    account.AddXp(CConfigStaticProfile::GetXpNeededForNextLevel(119) + 2'000'000'000ll);
    EXPECT_EQ(account.info.level, 120);
}

TEST(AccountRules, GoodStudentAddsASkillPointPerLevel) {
    auto learn = [](std::vector<STransportPerk> perks) {
        CSubtractiveRandom random(3);
        Server::SHitContext context{start, random};
        CAccount account = CAccount::New("", start);
        // Level 2 is set directly and no request has reported it as seen yet, so the first request
        // finds one new level to pay skill points for.
        account.info.level = 2;
        account.info.perks = std::move(perks);
        const int before = account.info.freeSkillPoints;
        for (int times = 0; times < 2; times++) // the second request finds no new level
            Serve(account, CLevelSeenRequest(), context);
        return account.info.freeSkillPoints - before;
    };
    EXPECT_GT(learn({}), 0);
    // One new level gives exactly one extra point. If the repeated request paid again, the
    // difference would be 2.
    EXPECT_EQ(learn({{EPerkId::GoodStudent}}), learn({}) + 1);
}

TEST(AccountRules, CratesMatchTheirInfoBubble) {
    CSubtractiveRandom random(3);
    Server::SHitContext context{start, random};
    for (int chapter = 1; chapter <= CConfigGameValues::chapters().GetMaxChapter()->chapterOrder; chapter++)
        for (int i = 0; i < 20; i++) {
            // Unseen crates count when the next one is filled, so each crate gets a new account
            // and can't be influenced by earlier ones.
            CAccount account = CAccount::New("", start);
            // The loop counter is used as the chapter's id, which relies on the ids having the
            // same values as chapterOrder.
            account.info.playerProgress.maxUnlockedChapter = static_cast<EChapterId>(chapter);
            auto reward = Server::Give(account, {ERewardId::WeaponCrateMedium},
                                       EServerCurrencyModificationSource::ScrapCrate, context);
            ASSERT_EQ(reward.reward.rewards.size(), 2);
            ASSERT_TRUE(reward.reward.bonusItem);
            // The bonus item must obey the same rules as the two regular ones, so it joins them
            // for the loop. It goes to the end, which leaves rewards[0] a regular item for the
            // checks of the amounts.
            reward.reward.rewards.push_back(*reward.reward.bonusItem);
            for (const CTransportRewardItem& one : reward.reward.rewards) {
                const auto& item = *CConfigGameValues::items()[one.itemId];
                EXPECT_EQ(item.type, EItemType::Weapon);
                EXPECT_FALSE(item.isPremium);
                EXPECT_LE(static_cast<int>(item.unlockChapter), chapter);
            }
            if (chapter == 1) {
                EXPECT_GE(reward.reward.softCurrency, 200);
                EXPECT_LE(reward.reward.softCurrency, 300);
                EXPECT_GE(reward.reward.rewards[0].transportItemReward.addedParts, 3);
                EXPECT_LE(reward.reward.rewards[0].transportItemReward.addedParts, 5);
            }
        }
}

TEST(AccountRules, CratesFollowTheChaptersDropChances) {
    CSubtractiveRandom random(3);
    Server::SHitContext context{start, random};
    CAccount account = CAccount::New("", start);
    account.info.playerProgress.maxUnlockedChapter = EChapterId::Chapter12;
    std::map<ERarity, float> found;
    constexpr int crates = 1000;
    for (int i = 0; i < crates; i++) {
        const auto reward =
            Server::Give(account, {ERewardId::FreeCrate}, EServerCurrencyModificationSource::ScrapCrate, context);
        // Each crate adds 0.001 to the rarity of its bonus item, so the map ends up with shares
        // that sum to about 1.
        found[CConfigGameValues::items()[reward.reward.bonusItem->itemId]->rarity] += 1.0f / crates;
        // The parts of unseen rewards count as already given. Over a thousand crates they could
        // fill up items and change what is drawn.
        account.unseenRewards.clear();
    }
    const auto& chances = CConfigGameValues::rewards().GetDropChancesPerChapter(EChapterId::Chapter12);
    float sum = 0;
    for (const auto& [rarity, weight] : chances)
        sum += weight;
    // The chances are weights, so they are divided by their sum to get shares. With 1000 draws the
    // standard deviation of a share is at most 0.016, and the tolerance of 0.05 is about three
    // times that. A rarity that was not drawn reads as 0 from the map.
    for (const auto& [rarity, weight] : chances)
        EXPECT_NEAR(found[rarity], weight / sum, 0.05f) << EnumName(rarity);
}

// The shop promises their highest level, but the purchase brings parts for only some of the levels.
TEST(AccountRules, CratesHoldMorePartsOfABoughtPremiumWeapon) {
    constexpr EItemId weapon = EItemId::Weapon_SpiderPlasmaRifle;
    // Counts the weapon's parts among the regular items of 100 crates. Both runs share seed and
    // chapter and differ only in ownership, so the purchase alone explains why one finds parts and
    // the other none.
    auto collect = [](bool isBought) {
        CSubtractiveRandom random(3);
        Server::SHitContext context{start, random};
        CAccount account = CAccount::New("", start);
        account.info.playerProgress.maxUnlockedChapter = EChapterId::Chapter12;
        if (isBought)
            account.OwnItem(weapon);
        int parts = 0;
        for (int i = 0; i < 100; i++)
            for (const auto& item : Server::Give(account, {ERewardId::WeaponCrateMedium},
                                                 EServerCurrencyModificationSource::ScrapCrate, context)
                                        .reward.rewards)
                parts += item.itemId == weapon ? item.transportItemReward.addedParts : 0;
        return parts;
    };
    EXPECT_GT(collect(true), 0);
    EXPECT_EQ(collect(false), 0);
}

TEST(AccountRules, SpecialTiersGiveItemsOfTheirCategory) {
    using Kind = CConfigStaticBattlePass::ESpecialBattlePassReward;
    CSubtractiveRandom random(3);
    Server::SHitContext context{start, random};
    std::set<Kind> held;
    const auto& seasons = CConfigGameValues::battlePass().battlePassConfigs;
    for (size_t season = 0; season < seasons.size(); season++) {
        CAccount account = CAccount::New("", start);
        account.info.playerProgress.maxUnlockedChapter = EChapterId::Chapter12;
        // The season must be set before RenewAll, so that the pass items it leaves belong to the
        // rewards they are compared with below.
        account.pass.number = static_cast<int>(season);
        Server::RenewAll(account, context);
        for (const auto& [tier, item, count] : account.pass.items) {
            const Kind kind = seasons[season].premiumRewards.at(static_cast<size_t>(tier)).specialReward->id;
            const EItemType type = CConfigGameValues::items()[item]->type;
            // Comparing two conditions checks both directions: a weapon tier must hold a weapon,
            // and a tier of another kind must not.
            EXPECT_EQ(type == EItemType::Weapon, kind == Kind::Weapon) << EnumName(item);
            EXPECT_EQ(type == EItemType::Armor, kind == Kind::Armor) << EnumName(item);
            held.insert(kind);
        }
    }
    // Three different kinds must have turned up over the seasons. Without this check the test
    // would also pass if pass.items stayed empty.
    EXPECT_EQ(held.size(), 3);
}

TEST(AccountRules, TwoPerksAddToTheContentOfCrates) {
    auto open = [](std::vector<STransportPerk> perks) {
        CSubtractiveRandom random(3);
        Server::SHitContext context{start, random};
        CAccount account = CAccount::New("", start);
        account.info.playerProgress.maxUnlockedChapter = EChapterId::Chapter7;
        account.info.perks = std::move(perks);
        return Server::Give(account, {ERewardId::FreeCrate}, EServerCurrencyModificationSource::FreeChest, context)
            .reward;
    };
    // Both crates are drawn from the same seed, so the perks are the only difference between them.
    const CTransportRewardData plain = open({}), rich = open({{EPerkId::WallStreetWolf}, {EPerkId::Baptism}});
    // 250 silver would become 350. The tolerance of 1 allows for rounding to whole coins.
    EXPECT_NEAR(rich.softCurrency, 1.4 * plain.softCurrency, 1);
    EXPECT_EQ(plain.holyWater, 2);
    EXPECT_EQ(rich.holyWater, 4);
}

TEST(AccountRules, TwoPerksMakeUpgradesCheaper) {
    constexpr EItemId gun = EItemId::Weapon_Mp5;
    constexpr int level = 10, balance = 1'000'000;
    const auto& step = CConfigGameValues::items().GetLevelUpThreshold(level);
    std::vector<STransportPerk> perks;
    // The rounds run with no perk, with one and with two, as `next` is added only after the
    // checks. None just provides the third round; the list isn't used after it.
    for (EPerkId next : {EPerkId::Businessman, EPerkId::Businessman2, EPerkId::None}) {
        CSubtractiveRandom random(3);
        Server::SHitContext context{start, random};
        CAccount account = CAccount::New("", start);
        // The gun has exactly the parts this step asks for, so the silver alone decides whether
        // the upgrade succeeds.
        account.OwnItem(gun) = {gun, level, step.amount};
        account.info.perks = perks;
        const int price = CAccountRules::GetUpgradePrice(step, static_cast<int>(perks.size()));
        // One coin too few must be refused, so the server can't be charging less than `price`. The
        // refused request must also leave the parts alone, since the second one needs them.
        account.info.actualSoftCurrency = price - 1;
        EXPECT_NE(Serve(account, CUpgradeItemRequest(gun, 1), context)->error, EErrorState::Ok);
        account.info.actualSoftCurrency = balance;
        EXPECT_EQ(Serve(account, CUpgradeItemRequest(gun, 1), context)->error, EErrorState::Ok);
        EXPECT_EQ(balance - account.info.actualSoftCurrency, price);
        perks.push_back({next});
    }
}

TEST(AccountRules, SurplusPartsBecomeSilver) {
    CSubtractiveRandom random(3);
    Server::SHitContext context{start, random};
    CAccount account = CAccount::New("", start);
    // The parts a common item can still use when it is at level 0 and has none.
    const int all = CConfigGameValues::items().GetRemainingPartsCount(0, ERarity::Common, 0);
    account.info.items[0].partsOnCurrentLevel = all - 3; // of the first gun
    auto reward =
        Server::Give(account, {ERewardId::TutorialCrate}, EServerCurrencyModificationSource::Tutorial, context);
    // The crate brings 5 parts, but only 3 are still useful; the other 2 are turned into silver.
    EXPECT_EQ(reward.reward.rewards[0].transportItemReward.addedParts, 3);
    EXPECT_EQ(reward.reward.rewards[0].transportItemReward.compensatedParts, 2);
    // The first crate isn't credited yet, but it is unseen and its 3 parts already count, so all 5
    // parts of this one are surplus.
    const auto next =
        Server::Give(account, {ERewardId::TutorialCrate}, EServerCurrencyModificationSource::Tutorial, context);
    EXPECT_EQ(next.reward.rewards[0].transportItemReward.compensatedParts, 5)
        << "the first crate has the last useful parts";
    CTransportAnalyticsData changes;
    Server::CreditReward(account, reward.reward, EServerCurrencyModificationSource::Tutorial, true, changes);
    // Crediting adds parts without raising the level, so this field can hold the parts for all
    // levels at once.
    EXPECT_EQ(account.info.items[0].partsOnCurrentLevel, all);
    // The final 2 is the silver for the two surplus parts, one coin each.
    EXPECT_EQ(account.info.actualSoftCurrency, 200 + 200 + 2);
    EXPECT_EQ(changes.records.size(), 3) << "silver, gold, and silver for the surplus parts";

    account = CAccount::New("", start);
    // Leaves room for 50 parts, to be shared by 30 crates. If each crate looked only at the parts
    // already credited, several would hand out the same last parts and the total would exceed
    // `all`.
    account.info.items[0].partsOnCurrentLevel = all - 50;
    Server::Give(account, std::vector(30, ERewardId::WeaponCrateMedium), EServerCurrencyModificationSource::ScrapCrate,
                 context);
    // A copy, so the loop stays valid even if CreditReward removes entries from the account's own
    // list.
    const std::vector<CUnseenReward> crates = account.unseenRewards;
    for (const CUnseenReward& crate : crates)
        Server::CreditReward(account, crate.reward.reward, crate.source, true, changes);
    EXPECT_EQ(account.info.items[0].partsOnCurrentLevel, all)
        << "the crates of one reward consider each other and their bonus items";
}

TEST(AccountRules, AdsHaveADailyLimitAndACooldown) {
    // Ends the loop for RewardedCrate, which must be granted 30 times, an hour apart, without
    // reaching a limit.
    constexpr int more = 30;
    const struct {
        EAdType ad;
        int times, pause;
    } ads[] = {{EAdType::RewardedCrate, more, 3600},
               {EAdType::FreeEnergy, 4, 0},
               {EAdType::LuckyWheel, 3, 0},
               {EAdType::ItemUpgrade, 10, 30}};
    for (const auto& [ad, times, pause] : ads) {
        SCOPED_TRACE(EnumName(ad));
        CAccount account = CAccount::New("", start);
        int64_t now = start;
        int seen = 0;
        // UseAd also records the use it grants, so the condition itself spends one. The loop stops
        // at the first refusal, and `seen` is the number of uses granted.
        for (; seen < more && account.UseAd(ad, now); seen++) {
            if (pause > 0) {
                // One second too early must be refused. The refusal must not start a new pause, or
                // the next round would fail one second later.
                EXPECT_FALSE(account.UseAd(ad, now + pause - 1));
            }
            // Goes to the end of the pause, so that a refusal in the loop condition comes from the
            // daily limit.
            now += pause;
        }
        EXPECT_EQ(seen, times);
        now += 24 * 3600;
        account.BringUpToDate(now);
        EXPECT_TRUE(account.UseAd(ad, now)) << "on the next day";
    }
}

// Starts a battle and ends it after `rooms` rooms.
static void Finish(CAccount& account, CStartBattleRequest start, int rooms, Server::SHitContext& context,
                   CEndBattleRequest end = {}) {
    // Refilled for each battle, so that a test can play many in a row without running out of
    // energy.
    account.info.energy = 25;
    // `start` is the request here; the parameter hides the constant with the same name.
    auto battle = Serve(account, start, context);
    // A failed ASSERT leaves only this function; the calling test goes on with its next line.
    ASSERT_EQ(battle->error, EErrorState::Ok);
    // The end must carry the id the server gave this battle, so any id in the passed request is
    // replaced.
    end.battleId = dynamic_cast<CStartBattleResponse&>(*battle).battleId;
    end.completedRooms = rooms;
    EXPECT_EQ(Serve(account, end, context)->error, EErrorState::Ok);
}

TEST(AccountRules, BoostersCountIfActiveAtTheStartOfABattle) {
    // `end` is the time at which the boosters run out. With 0 they are long over, and with `start`
    // they run out in the very second the battle begins, which is already too late. Only `start +
    // 1` leaves them active.
    auto play = [](int64_t end) {
        CSubtractiveRandom random(3);
        Server::SHitContext context{start, random};
        CAccount account = CAccount::New("", start);
        for (EBoosterId book : {EBoosterId::SilverCoinsBig, EBoosterId::XpBig, EBoosterId::ScrapBig})
            account.info.boosters->boosters.push_back({book, end, 0});
        CEndBattleRequest won;
        won.scrap = 100;
        Finish(account, {false, EChapterId::Chapter1, {}, false, EArenaEvent::Standard}, 3, context, won);
        // Level and XP become one number, so that a gain still compares as greater after a
        // level-up: level 2 with 5 XP gives 2005, level 1 with 30 XP only 1030.
        return std::array{account.info.actualSoftCurrency, account.info.scrap,
                          1000 * account.info.level + account.info.xpOnCurrentLevel};
    };
    const auto plain = play(0), late = play(start), inTime = play(start + 1);
    // An exact comparison works because the runs share the seed and play the same battle.
    EXPECT_EQ(late, plain);
    for (size_t gain = 0; gain < plain.size(); gain++)
        EXPECT_GT(inTime[gain], plain[gain]);
}

TEST(AccountRules, AdsMultiplyRewardsAsTheirButtonsSay) {
    auto play = [](bool seesAds) {
        CSubtractiveRandom random(3);
        Server::SHitContext context{start, random};
        CAccount account = CAccount::New("", start);
        Server::RenewAll(account, context);
        CTransportUserInfo& info = account.info;
        info.level = 50; // far from the next level
        auto* quest = FindIn(info.quests->activeQuests, EQuestType::Daily, &CTransportQuest::type);
        quest->progressPoints = quest->targetProgressPoints;
        auto done = Serve(account, CClaimQuestRequest(quest->guid, seesAds), context);
        // Just enough kills for the tier with index 0, which is claimed next.
        info.battlePass->kills = CAccountRules::killsPerTier;
        auto tier = Serve(account, CClaimBattlePassRewardRequest(0, true, seesAds), context);
        // Read after the quest and the tier are claimed, so the first value returned below is the
        // silver of the battle alone.
        const int silver = info.actualSoftCurrency;
        CEndBattleRequest won;
        won.scrap = 100;
        won.doubleCoinsReward = won.doubleScrapReward = won.doubleXpReward = seesAds;
        Finish(account, {false, EChapterId::Chapter1, {}, false, EArenaEvent::Standard}, 3, context, won);
        return std::array{info.actualSoftCurrency - silver, info.scrap, info.xpOnCurrentLevel,
                          dynamic_cast<CClaimQuestResponse&>(*done).newData.reward.softCurrency,
                          dynamic_cast<CClaimBattlePassRewardResponse&>(*tier).reward.reward.softCurrency};
    };
    const auto plain = play(false), more = play(true);
    // If a reward were 0, its multiple would be 0 as well and the comparison below would prove
    // nothing.
    EXPECT_GT(std::ranges::min(plain), 0);
    // Silver from the battle triples; scrap, XP, and the silver of the quest and of the tier
    // double.
    EXPECT_EQ(more, (std::array{3 * plain[0], 2 * plain[1], 2 * plain[2], 2 * plain[3], 2 * plain[4]}));
}

TEST(AccountRules, FinishedChaptersUnlockTheNextOne) {
    CSubtractiveRandom random(3);
    Server::SHitContext context{start, random};
    CAccount account = CAccount::New("", start);
    // A reference, so assigning to `progress` below changes the account itself.
    CTransportPlayerProgress& progress = account.info.playerProgress;
    CStartBattleRequest first(false, EChapterId::Chapter1, {}, false, EArenaEvent::Standard);
    Finish(account, first, 12, context);
    Finish(account, first, 7, context);
    EXPECT_EQ(progress.completedRoomsInChapter, 12) << "the best result counts";
    // More rooms than the chapter has still count as finishing it. The room count starts again at
    // 0, as it now belongs to chapter 2.
    Finish(account, first, 1000, context);
    EXPECT_EQ(progress.maxUnlockedChapter, EChapterId::Chapter2);
    EXPECT_EQ(progress.completedRoomsInChapter, 0);
    // Chapter 1 is no longer the newest one, so finishing it again must not unlock chapter 3.
    Finish(account, first, 40, context);
    EXPECT_EQ(progress.maxUnlockedChapter, EChapterId::Chapter2);

    first.isHero = true;
    Finish(account, first, 39, context);
    // 39 rooms are one short of the 40 that finish the chapter. The earlier normal wins must not
    // have left an entry here either.
    EXPECT_TRUE(account.info.chapters.empty());
    Finish(account, first, 40, context);
    EXPECT_EQ(account.info.chapters.at(0).heroLevel, 1);

    progress = {EChapterId::Chapter11, EChapterId::Chapter11, 50};
    // No battle is played here: bringing the account up to date has to unlock chapter 12 from the
    // finished chapter 11 alone.
    account.BringUpToDate(start);
    EXPECT_EQ(progress.maxUnlockedChapter, EChapterId::Chapter12) << "he had completed chapter 11 before 12 existed";

    const auto& highest = *CConfigGameValues::chapters().GetMaxChapter();
    const int rooms = highest[EArenaEvent::Standard]->roomsCount;
    progress = {highest.id, highest.id, 0};
    CStartBattleRequest last(false, highest.id, {}, false, EArenaEvent::Standard);
    Finish(account, last, rooms, context);
    EXPECT_EQ(progress.maxUnlockedChapter, highest.id);
    // No chapter follows the highest one, so the finished rooms are kept and not set back to 0 as
    // after chapter 1.
    EXPECT_EQ(progress.completedRoomsInChapter, rooms);
    Server::RenewAll(account, context); // creates the arena's events
    CStartBattleRequest event(false, highest.id, {}, false, EArenaEvent::ShortJourney);
    Finish(account, event, 20, context);
    EXPECT_GT(account.info.trophies, 0);
}

TEST(AccountRules, ARefundedBattleIsChargedAgainWhenItsEndArrives) {
    CSubtractiveRandom random(3);
    Server::SHitContext context{start, random};
    CAccount account = CAccount::New("", start);
    account.info.playerProgress = {EChapterId::Chapter3, EChapterId::Chapter3, 0};
    Server::RenewAll(account, context);
    // `event` is a reference and follows the account, while the two numbers below are copies that
    // keep the state before the first battle.
    const auto& event = account.arena.events.at(0);
    const int energy = account.info.energy, attempts = event.attempts;
    const CStartBattleRequest request(false, EChapterId::Chapter3, {}, false, event.arenaEvent);
    for (bool isConfirmed : {false, true}) {
        auto battle = Serve(account, request, context);
        ASSERT_EQ(battle->error, EErrorState::Ok);
        EXPECT_LT(account.info.energy, energy);
        // Passing false settles the battle as a refund: energy and attempt both return to their
        // old values.
        Server::SettleBattle(account, account.battle->id, false);
        EXPECT_EQ(account.info.energy, energy);
        EXPECT_EQ(event.attempts, attempts);
        if (!isConfirmed) // first round: another battle starts
            continue;
        CEndBattleRequest end;
        end.battleId = dynamic_cast<CStartBattleResponse&>(*battle).battleId;
        // The end arrives for a battle that has already been refunded. It must be accepted, and
        // the price taken once more.
        EXPECT_EQ(Serve(account, end, context)->error, EErrorState::Ok);
        EXPECT_LT(account.info.energy, energy);
        // One attempt less, not two: the battle of the first round never got its end, so it stays
        // refunded.
        EXPECT_EQ(event.attempts, attempts - 1);
    }
}

TEST(AccountRules, AnArenaBattleNeedsAnAttempt) {
    CSubtractiveRandom random(3);
    Server::SHitContext context{start, random};
    CAccount account = CAccount::New("", start);
    account.info.playerProgress = {EChapterId::Chapter3, EChapterId::Chapter3, 0};
    Server::RenewAll(account, context);
    CTransportArenaEvent& event = account.arena.events.at(0);
    // 0 comes first, so that its refusal can't be caused by a battle left open from the other
    // round.
    for (int attempts : {0, 1}) {
        event.attempts = attempts;
        const CStartBattleRequest request(false, EChapterId::Chapter3, {}, false, event.arenaEvent);
        // Comparing two conditions covers both rounds: without an attempt the request must fail
        // with some error, with one it must succeed.
        EXPECT_EQ(Serve(account, request, context)->error == EErrorState::Ok, attempts > 0);
    }
}

TEST(AccountRules, ANewChapterRenewsTheDeals) {
    CSubtractiveRandom random(3);
    Server::SHitContext context{start, random};
    CAccount account = CAccount::New("", start);
    account.info.playerProgress = {EChapterId::Chapter2, EChapterId::Chapter2, 0};
    Server::RenewAll(account, context);
    const auto& deals = account.info.dailyDeals.deals;
    // A copy, because `deals` is a reference and will show the renewed deals after the battle.
    const std::string freeDeal = deals.at(0).guid;
    // Looks the deal up again on every call, since finishing the chapter replaces it.
    auto rarity = [&] { return CConfigGameValues::items().GetRarityItem(deals.at(6).items.at(0).id); };
    EXPECT_EQ(rarity(), ERarity::Common);
    // 50 rooms finish chapter 2. The time hasn't moved and the test doesn't call RenewAll again,
    // so serving the battle's end must itself renew the deals.
    Finish(account, {false, EChapterId::Chapter2, {}, false, EArenaEvent::Standard}, 50, context);
    EXPECT_EQ(rarity(), ERarity::Uncommon);
    EXPECT_EQ(deals[0].guid, freeDeal) << "the free deal stays";
}

TEST(AccountRules, DailyQuestsCanBeCompletedInADay) {
    // Quests are drawn at random, so a single draw could miss an unsuitable one by luck. Twenty
    // seeds make that less likely.
    for (int seed = 0; seed < 20; seed++) {
        CSubtractiveRandom random(seed);
        Server::SHitContext context{start, random};
        CAccount account = CAccount::New("", start);
        auto asks = [&](EQuestId id) {
            Server::RenewAll(account, context);
            // Lets the daily quests expire after they are drawn, so the next call draws new ones
            // that fit the chapter set in between. The current ones stay in the list and are
            // searched below.
            account.info.quests->expirationOfDailyQuests = 0;
            return std::ranges::any_of(account.info.quests->activeQuests, [=](const CTransportQuest& quest) {
                return quest.id == id && quest.type == EQuestType::Daily;
            });
        };
        EXPECT_FALSE(asks(EQuestId::KillBosses)) << "ten bosses, but a run has only four";
        account.info.playerProgress.maxUnlockedChapter = EChapterId::Chapter3;
        // The limit must also hold with chapter 3 unlocked, not just for a new account.
        EXPECT_FALSE(asks(EQuestId::WinAnyChapterWithoutGettingDamaged));
    }
}
