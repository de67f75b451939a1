/*
 * Checks which player actions move which quests, how completed quests feed others, and what is
 * rolled in each chapter. The fixture replaces the rolled quests with one of each kind, all with a
 * goal out of reach, so that an action's effect can be read as a map from quest to progress.
 * Actions go through the same requests that the game sends, with helpers for the longer sequences
 * such as starting and ending a battle. The later tests change this setup: they build a chain of
 * quests, let a finished one expire, or force new rolls.
 */
#include "server/Quests.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticQuests.h"
#include "data/CSubtractiveRandom.h"
#include "data/ids/EChapterId.h"
#include "data/ids/EItemId.h"
#include "data/ids/EQuestId.h"
#include "net/hits/CActivateBoosterRequest.h"
#include "net/hits/CBuyDailyDealRequest.h"
#include "net/hits/CClaimAdRewardChestRequest.h"
#include "net/hits/CClaimBattlePassRewardRequest.h"
#include "net/hits/CClaimQuestRequest.h"
#include "net/hits/CClaimTreasureJourneyRequest.h"
#include "net/hits/CEndBattleRequest.h"
#include "net/hits/CHitUseItemUpgradeAdRequest.h"
#include "net/hits/CRewardSeenRequest.h"
#include "net/hits/CStartBattleRequest.h"
#include "net/hits/CUpgradeChampionRequest.h"
#include "net/hits/CUpgradeItemRequest.h"
#include "net/hits/CValidatePurchaseEnergyForAdRequest.h"
#include "net/hits/CValidatePurchaseRequest.h"
#include "platform/text/Text.h"
#include "server/Periods.h"
#include <gtest/gtest.h>
#include <map>

namespace {
using enum EQuestId;
using Moved = std::map<EQuestId, int>;

// A player in the fifth chapter with one quest of each type.
class QuestCount : public testing::Test {
protected:
    // Tests also call this themselves to start over with a fresh account; the clock is not reset.
    // RenewAll comes before the quests are cleared, because it fills in the deals and arena events
    // that some actions need and would otherwise leave its own quests beside the chosen ones.
    void SetUp() override {
        own = CAccount::New("Hunter", context.now);
        own.info.playerProgress = {EChapterId::Chapter5, EChapterId::Chapter5, 0};
        own.info.level = 30;
        own.info.actualSoftCurrency = own.info.holyWater = own.info.energy = 100'000;
        own.info.items = {{gun, 0, 10'000}};
        Server::RenewAll(own, context);
        own.info.quests->activeQuests.clear();
        for (EQuestId id : EnumValues<EQuestId>())
            Add(id, EQuestType::Daily, far);
    }
    void Add(EQuestId id, EQuestType type, int goal) {
        CTransportQuest& quest = own.info.quests->activeQuests.emplace_back();
        quest.id = id;
        quest.type = type;
        quest.guid = CAccount::NewId();
        quest.targetProgressPoints = goal;
    }
    // Fails the test on any error but still returns the response, since some callers need data
    // from it.
    template <class R> Server::Response Ask(const R& request) {
        Server::Response response = Server::Serve(own, request, context);
        EXPECT_EQ(response->error, EErrorState::Ok) << EnumName(request.hit);
        return response;
    }
    // A battle has to be started first, because its end is accepted under the id that the start
    // returns. The totals are copied, so one set can be used for several battles. An unexpected
    // response type throws at the cast to a reference.
    void Fight(const CEndBattleRequest& totals, EArenaEvent event = EArenaEvent::Standard, bool isHero = false) {
        const auto battle =
            Ask(CStartBattleRequest(false, isHero ? EChapterId::Chapter1 : EChapterId::Chapter5, {}, isHero, event));
        CEndBattleRequest end = totals;
        end.battleId = dynamic_cast<CStartBattleResponse&>(*battle).battleId;
        Ask(end);
    }
    // Opens a crate with seven parts, and three more for an ad.
    void OpenCrate(bool hasBonus) {
        CTransportReward reward =
            Server::Give(own, {ERewardId::FreeCrate}, EServerCurrencyModificationSource::FreeChest, context);
        // The new crate is the last unseen reward. Its random content is replaced before it is
        // opened, so the counts are known: 5 added and 2 compensated parts make 7, and the bonus
        // makes 10.
        CTransportRewardData& found = own.unseenRewards.back().reward.reward;
        found.rewards = {{gun, {.softCurrency = 0, .addedParts = 5, .compensatedParts = 2}}};
        found.bonusItem = {gun, {.softCurrency = 0, .addedParts = 3, .compensatedParts = 0}};
        Ask(CRewardSeenRequest(reward.guid, hasBonus));
    }
    // Sets the progress to the goal and claims with doubling. The progress set here stays visible,
    // so the expected map has to list this quest with the full goal.
    void TakeTwice(EQuestId id) {
        CTransportQuest& done = *std::ranges::find(own.info.quests->activeQuests, id, &CTransportQuest::id);
        done.progressPoints = far;
        Ask(CClaimQuestRequest(done.guid, true));
    }
    // Quests without progress are left out, so comparing the whole map also proves that no other
    // quest has moved.
    Moved Progress() const {
        Moved moved;
        for (const CTransportQuest& quest : own.info.quests->activeQuests)
            if (quest.progressPoints > 0)
                moved[quest.id] = quest.progressPoints;
        return moved;
    }

    // As a goal this is more than any action here adds, so no quest completes by accident and sets
    // off the quests that count completed ones.
    static constexpr int far = 1'000'000;
    static constexpr EItemId gun = EItemId::Weapon_Mp5;
    CSubtractiveRandom random{3};
    Server::SHitContext context{1'800'000'000, random};
    CAccount own = CAccount::New("Hunter", context.now);
};
} // namespace

TEST_F(QuestCount, GrowsOnlyWithMatchingActions) {
    // The number of completed rooms decides the result: 3 or none lose the chapter, 1000 win it.
    // Health is healed in fractions but counted in whole points, so 250.5 gives 250.
    CEndBattleRequest lost, won, unhurt;
    lost.completedRooms = 3;
    lost.killedEnemies = 60;
    lost.killedBosses = 2;
    lost.executedShoots = 700;
    lost.superItemUsesCount = 4;
    lost.healthHealed = 250.5f;
    lost.scrap = 90;
    lost.rewardedVideosSeen = 1;
    won.completedRooms = unhurt.completedRooms = 1000;
    won.didTakeDamge = true;

    // Each map must match exactly. That also fixes what does not count: an arena win moves
    // WinArenaEvent but not WinAnyChapter, and winning after damage leaves the undamaged quest
    // alone.
    const struct {
        const char* action;
        std::function<void()> act;
        Moved progress;
    } actions[] = {
        {"loses",
         [&] { Fight(lost); },
         {{PlayBattles, 1},
          {KillEnemies, 60},
          {KillBosses, 2},
          {FiresWithGun, 700},
          {UseSuperItem, 4},
          {HealthHealedAmount, 250},
          {GetScrap, 90},
          {RewardedVideosSeen, 1}}},
        {"wins", [&] { Fight(won); }, {{PlayBattles, 1}, {WinAnyChapter, 1}}},
        {"wins undamaged",
         [&] { Fight(unhurt); },
         {{PlayBattles, 1}, {WinAnyChapter, 1}, {WinAnyChapterWithoutGettingDamaged, 1}}},
        {"loses in hero mode",
         [&] { Fight({}, EArenaEvent::Standard, true); },
         {{PlayBattles, 1}, {PlayHeroBattle, 1}}},
        {"loses in the arena", [&] { Fight({}, own.arena.events.at(0).arenaEvent); }, {{PlayBattles, 1}}},
        {"wins in the arena",
         [&] { Fight(won, own.arena.events.at(0).arenaEvent); },
         {{PlayBattles, 1}, {WinArenaEvent, 1}}},
        {"opens a crate", [&] { OpenCrate(false); }, {{OpenChests, 1}, {ClaimItems, 7}}},
        {"opens a crate and watches an ad",
         [&] { OpenCrate(true); },
         {{OpenChests, 1}, {ClaimItems, 10}, {RewardedVideosSeen, 1}}},
        {"upgrades an item", [&] { Ask(CUpgradeItemRequest(gun, 3)); }, {{UpgradeItems, 3}}},
        {"upgrades a champion",
         [&] { Ask(CUpgradeChampionRequest(EChampionId::Champ1YoungPriest, 2)); },
         {{UpgradeHeroes, 2}}},
        {"watches an ad for a part", [&] { Ask(CHitUseItemUpgradeAdRequest(false, gun)); }, {{RewardedVideosSeen, 1}}},
        {"watches an ad for energy", [&] { Ask(CValidatePurchaseEnergyForAdRequest()); }, {{RewardedVideosSeen, 1}}},
        {"watches an ad for a crate", [&] { Ask(CClaimAdRewardChestRequest()); }, {{RewardedVideosSeen, 1}}},
        {"watches an ad for the wheel",
         [&] { Ask(CValidatePurchaseRequest(EProductId::LuckyWhhelForAd, "", EStoreId::GooglePlayStore, true)); },
         {{RewardedVideosSeen, 1}}},
        {"watches an ad for a booster",
         [&] { Ask(CActivateBoosterRequest(EBoosterId::SilverCoinsSmall, EBoosterClaimType::ForAd)); },
         {{RewardedVideosSeen, 1}}},
        {"watches an ad for a quest's double reward",
         [&] { TakeTwice(OpenChests); },
         {{OpenChests, far}, {RewardedVideosSeen, 1}}},
        {"watches an ad in the treasure journey",
         [&] {
             for (int step = 1; step <= 2; step++) // the first step is free
                 Ask(CClaimTreasureJourneyRequest(step, false));
         },
         {{RewardedVideosSeen, 1}}},
        {"watches an ad for a tier's double reward",
         [&] { Ask(CClaimBattlePassRewardRequest(0, true, true)); },
         {{RewardedVideosSeen, 1}}},
        {"watches an ad for the second free deal",
         [&] {
             for (int times = 0; times < 2; times++)
                 Ask(CBuyDailyDealRequest(own.info.dailyDeals.deals.at(0).guid));
         },
         {{RewardedVideosSeen, 1}}},
    };
    for (const auto& [action, act, progress] : actions) {
        // The framework runs SetUp once for the whole test, so it is repeated for each action. The
        // lambdas look up deals and arena events only when called and thus use the new account.
        SetUp();
        act();
        EXPECT_EQ(Progress(), progress) << "The player " << action;
    }
}

// One battle completes the daily quest, which completes the weekly one, which adds to the monthly one.
TEST_F(QuestCount, GrowsWithCompletedQuestsOfShorterPeriods) {
    using enum EQuestType;
    own.info.quests->activeQuests.clear();
    Add(PlayBattles, Daily, 1);
    Add(CompleteDailyQuests, DailyAlwaysIncluded, 1);
    Add(CompleteAllDailyQuests, Weekly, 1);
    Add(CompleteWeeklyQuests, WeeklyAlwaysIncluded, 1);
    Add(CompleteAllWeeklyQuests, Monthly, 1);
    // With a goal of 5 this quest stands at 1 after the first battle and still has room to grow.
    // The second battle must leave it at 1, so quests that are already complete are not counted
    // again.
    Add(CompleteMonthlyQuests, MonthlyAlwaysIncluded, 5);
    for (int battle = 0; battle < 2; battle++) {
        Fight({});
        for (const CTransportQuest& quest : own.info.quests->activeQuests)
            EXPECT_EQ(quest.progressPoints, 1) << EnumName(quest.id);
    }
    EXPECT_EQ(Server::ChangedQuests(own).activeQuests.size(), 6) << "all changes are sent";
}

TEST_F(QuestCount, UncollectedQuestsGiveNoThirdBooster) {
    // Two boosters are the limit. With one owned, the expired quest adds one to the uncollected
    // rewards; with two owned it adds none.
    for (int owned : {1, 2}) {
        SetUp();
        own.info.boosters->boosters = {{.boosterId = EBoosterId::XpNormal, .ownedCount = owned}};
        // The quest is finished but not claimed, so the renewal a day later has to credit it by
        // itself.
        std::ranges::find(own.info.quests->activeQuests, KillEnemies, &CTransportQuest::id)->progressPoints = far;
        context.now += 86400;
        Server::RenewAll(own, context);
        size_t books = 0;
        for (const CUnseenReward& left : own.unseenRewards)
            books += left.reward.reward.boosters.size();
        EXPECT_EQ(books, owned < 2 ? 1 : 0);
    }
}

TEST_F(QuestCount, MatchesThePeriodAndIncludesMandatoryQuests) {
    const struct {
        EQuestType type, main;
        CQuestCount count;
    } periods[] = {
        {EQuestType::Daily, EQuestType::DailyAlwaysIncluded, CConfigStaticQuests::DailyQuestCount},
        {EQuestType::Weekly, EQuestType::WeeklyAlwaysIncluded, CConfigStaticQuests::WeeklyQuestCount},
        {EQuestType::Monthly, EQuestType::MonthlyAlwaysIncluded, CConfigStaticQuests::MonthlyQuestCount},
    };
    for (int chapter = 1; chapter <= CConfigGameValues::chapters().GetMaxChapter()->chapterOrder; chapter++) {
        // The cast relies on the values of EChapterId being the chapter numbers.
        const auto highest = static_cast<EChapterId>(chapter);
        own.info.playerProgress.maxUnlockedChapter = highest;
        auto& quests = *own.info.quests;
        // Ends at zero lie in the past, so RenewAll must roll all three periods again for this
        // chapter. Otherwise the quests of the previous turn would still be valid.
        quests.expirationOfDailyQuests = quests.expirationOfWeelkyQuests = quests.expirationOfMonthlyQuests = 0;
        Server::RenewAll(own, context);
        for (const auto& [type, main, count] : periods) {
            SCOPED_TRACE(EnumName(type) + " in chapter " + ToText(chapter));
            std::map<EQuestId, int> rolled;
            int hard = 0;
            for (const CTransportQuest& quest : quests.activeQuests)
                if (quest.type == type) {
                    rolled[quest.id]++;
                    const CQuestBase& row = *CConfigStaticQuests::GetQuest(quest.id, type);
                    hard += row.difficulty == EQuestDifficulty::Hard;
                    EXPECT_LE(row.unlockChapter, highest) << EnumName(quest.id);
                }
            // The map has one entry for each different quest, so a repeat makes it too small.
            // Three normal quests and one hard one give 4 - 1 = 3, but with a normal quest
            // repeated only 3 - 1 = 2.
            EXPECT_EQ(rolled.size() - static_cast<size_t>(hard), count.normalQuestsCount) << "no task comes twice";
            // For hard quests the count is only an upper limit, unlike the exact number of normal
            // ones.
            EXPECT_LE(hard, count.hardQuestsCount);
            EXPECT_EQ(std::ranges::count(quests.activeQuests, main, &CTransportQuest::type), 1);
            for (const CQuestBase& row : CConfigGameValues::quests().questsByType.At(type))
                if (row.isAlwaysGenerated && row.unlockChapter <= highest) {
                    // Reading a missing id adds it to the map with 0, which fails the check as
                    // intended. This has to come after the size was used above.
                    EXPECT_EQ(rolled[row.id], 1) << EnumName(row.id);
                }
        }
    }
}
