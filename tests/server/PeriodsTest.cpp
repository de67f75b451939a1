/*
 * Drives an account through simulated time and checks what the server's answers leave in it:
 * renewed periods, credited rewards, and times that survive a wrong clock. The fixture holds the
 * account and the clock; a test sets context.now, sends a request and reads the account. Signing
 * in moves quests, deals, pass and arena on, so most tests pair a new time with Return. Account
 * and clock carry over between steps, so tests that compare several cases restore both. The last
 * test uses no account and asks Rivals for ranks directly.
 */
#include "server/Periods.h"
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticArena.h"
#include "data/CConfigStaticLuckyWheel.h"
#include "data/CSubtractiveRandom.h"
#include "data/RewardVisuals.h"
#include "data/ids/EChapterId.h"
#include "data/ids/EItemId.h"
#include "net/hits/CClaimBattlePassRewardRequest.h"
#include "net/hits/CClaimDailyRewardRequest.h"
#include "net/hits/CClaimFreeChestRequest.h"
#include "net/hits/CClaimQuestRequest.h"
#include "net/hits/CClaimRewardForLuckyWheelEventRequest.h"
#include "net/hits/CGetLuckywheelDataRequest.h"
#include "net/hits/CLuckyWheelSpinRequest.h"
#include "net/hits/CRewardSeenRequest.h"
#include "net/hits/CUserInfoRequest.h"
#include "platform/text/Text.h"
#include "server/Rivals.h"
#include <gtest/gtest.h>
#include <numeric>
#include <set>

namespace {
// All times are in seconds, so 5 * minute is 300 and 7 * day is 604800.
constexpr int64_t minute = 60, day = 86400;

// A player in the fifth chapter. It is a Friday in the middle of a month.
class Periods : public testing::Test {
protected:
    // The progress is set before the first sign-in, so that whatever is rolled there already suits
    // the fifth chapter.
    Periods() {
        own.info.playerProgress = {EChapterId::Chapter5, EChapterId::Chapter5, 0};
        Return();
    }
    // Asks for the full user record. This is the sign-in that may start new periods, so a test
    // first sets context.now and then calls it.
    void Return() { Ask<CUserInfoResponse>(CUserInfoRequest()); }
    // A is the expected response type and must be named; R follows from the argument. The account
    // is brought up to the current time before the request is served, and any error fails the
    // test. A response of another type gives a default A, so the test runs on after the reported
    // failure.
    template <class A, class R> A Ask(const R& request) {
        own.BringUpToDate(context.now);
        const Server::Response response = Server::Serve(own, request, context);
        EXPECT_EQ(response->error, EErrorState::Ok) << EnumName(request.hit);
        auto* wanted = dynamic_cast<A*>(response.get());
        return wanted ? std::move(*wanted) : A();
    }
    // The account must have a quest of this type, because the search result is dereferenced
    // without a check. With several of one type the first is returned.
    CTransportQuest& QuestOf(EQuestType type) {
        return *std::ranges::find(own.info.quests->activeQuests, type, &CTransportQuest::type);
    }
    // The claimed mark is cleared too, so the same quest can be completed and claimed again when a
    // loop comes back to it.
    void Complete(EQuestType type) {
        CTransportQuest& quest = QuestOf(type);
        quest.progressPoints = quest.targetProgressPoints;
        quest.isClaimed = false;
    }

    // The order of these three members matters: context is initialized with random, and own with
    // the time in context. The fixed seed starts the random numbers at the same point for each
    // test.
    CSubtractiveRandom random{3};
    Server::SHitContext context{1'800'000'000, random};
    CAccount own = CAccount::New("Hunter", context.now);
};
} // namespace

TEST_F(Periods, AreRenewedOnlyByAFullRecordShortlyBeforeTheirEnd) {
    using Own = const CAccount&;
    // The guid stands for the content, so a period counts as renewed even if the same task is
    // rolled again.
    auto questOf = [this](EQuestType type) { return QuestOf(type).guid; };
    const struct {
        const char* name;
        int64_t early; // seconds before its end at which the game requests the next period
        std::function<int64_t(Own)> end;
        std::function<std::string(Own)> content;
    } periods[] = {
        {"daily quests", 120, [](Own own) { return own.info.quests->expirationOfDailyQuests; },
         [&](Own) { return questOf(EQuestType::Daily); }},
        {"deals", 120, [](Own own) { return own.info.dailyDeals.validUntil; },
         [](Own own) { return own.info.dailyDeals.deals.at(0).guid; }},
        {"weekly quests", 120, [](Own own) { return own.info.quests->expirationOfWeelkyQuests; },
         [&](Own) { return questOf(EQuestType::Weekly); }},
        {"monthly quests", 120, [](Own own) { return own.info.quests->expirationOfMonthlyQuests; },
         [&](Own) { return questOf(EQuestType::Monthly); }},
        {"battle pass", 120, [](Own own) { return own.info.battlePass->battlePassSeasonEndTime; },
         [](Own own) { return ToText(own.pass.number); }},
        {"arena", 20, [](Own own) { return own.arena.end; },
         [](Own own) { return ToText(own.info.arenaInfo.seasonId); }},
        {"arena events", 10, [](Own own) { return own.arena.eventsEnd; },
         [](Own own) { return ToText(own.arena.eventsEnd); }},
    };
    // Each turn starts from the account and time that the previous one left, so the end is read
    // anew. For daily quests ending at E, a sign-in at E - 121 must change nothing and one at E -
    // 120 must renew them.
    for (const auto& period : periods) {
        SCOPED_TRACE(period.name);
        const int64_t end = period.end(own);
        const std::string content = period.content(own);
        context.now = end - period.early - 1;
        Return();
        EXPECT_EQ(period.content(own), content);
        context.now = end + 5 * minute; // the menu stayed open
        // Claiming a quest is an ordinary request, not a sign-in. It must succeed after the end
        // has passed and still leave the period's content alone; the quest is completed first
        // because the claim has to be accepted.
        Complete(EQuestType::Monthly);
        Ask<CClaimQuestResponse>(CClaimQuestRequest(QuestOf(EQuestType::Monthly).guid, false));
        EXPECT_EQ(period.content(own), content);
        // The clock goes back to the first second at which renewal is allowed. The second sign-in
        // at that same second must then find the new period and keep it.
        context.now = end - period.early;
        Return();
        const std::string next = period.content(own);
        EXPECT_NE(next, content);
        EXPECT_GT(period.end(own), end);
        Return();
        EXPECT_EQ(period.content(own), next) << "renewed only once";
    }
}

TEST_F(Periods, RenewRewardsAndDealsEachDay) {
    for (int i = 0; i < 30; i++) {
        // Progress is put back in on each of the 30 days, so every sign-in has something to reset.
        own.info.treasureJourney = {10, true};
        own.info.dailyRewards->entryRewardClamedId = 2;
        context.now += day;
        Return();
        EXPECT_EQ(own.info.treasureJourney.CurrentIndex, 0);
        EXPECT_FALSE(own.info.treasureJourney.FinalRewardClaimed);
        EXPECT_EQ(own.info.dailyRewards->entryRewardClamedId, -1);
        // One set spans all deals of the day, so an item may repeat neither within a deal nor
        // between two deals.
        std::set<EItemId> itemIds;
        for (const CTransportDailyDeal& deal : own.info.dailyDeals.deals)
            for (const STransportDailyDealItem& item : deal.items)
                EXPECT_TRUE(itemIds.insert(item.id).second) << EnumName(item.id) << " twice";
    }
}

TEST_F(Periods, CreditUncollectedRewardsOnceAfterALongAbsence) {
    const int silver = own.info.actualSoftCurrency;
    for (EQuestType type : {EQuestType::Daily, EQuestType::Weekly, EQuestType::Monthly})
        Complete(type);
    // Six tiers' worth of kills are reached but only tier 0 is claimed, which leaves tiers to be
    // credited along with the three quests and the arena prize.
    own.info.battlePass->kills = 6 * CAccountRules::killsPerTier;
    Ask<CClaimBattlePassRewardResponse>(CClaimBattlePassRewardRequest(0, true, false));
    own.unseenRewards.clear(); // the reward is credited
    own.info.trophies = 30;
    // 70 days are longer than two months, so at least one whole season passes without a sign-in.
    context.now += 70 * day;
    Return();
    EXPECT_EQ(std::ranges::count_if(own.unseenRewards,
                                    [](const CUnseenReward& one) { return !IsCrate(one.reward.rewardVisualVisual); }),
              1)
        << "all currencies are in one reward";
    EXPECT_GT(own.unseenRewards.size(), 1) << "each crate is separate";
    EXPECT_NE(own.arena.lastReward, ERewardId::None);
    EXPECT_EQ(own.info.battlePass->kills, 0);
    EXPECT_EQ(own.pass.number, 1) << "missed seasons don't count";

    // The loop ends only because each seen request removes the front reward. The silver is
    // compared afterwards, when all rewards have been collected.
    while (!own.unseenRewards.empty())
        Ask<CRewardSeenResponse>(CRewardSeenRequest(own.unseenRewards.front().reward.guid, false));
    EXPECT_GT(own.info.actualSoftCurrency, silver);
    context.now += 70 * day;
    Return();
    EXPECT_TRUE(own.unseenRewards.size() <= 1) << "only the uncollected arena reward";
}

TEST_F(Periods, CreditUncollectedRewardsBeyondTheLastTier) {
    // The account and time are copied when the lambda is made, and each call restores both, so
    // neither result depends on the order of the calls. From the middle of a month, 31 days always
    // reach the next one.
    auto rewardsFor = [this, before = own, now = context.now](int kills) {
        own = before;
        own.info.battlePass->kills = kills;
        context.now = now + 31 * day;
        Return();
        return own.unseenRewards.size();
    };
    constexpr int all = CAccountRules::killsOfPass;
    // Two full steps of extra kills after the last tier must give exactly two more rewards than
    // the bare full pass.
    EXPECT_EQ(rewardsFor(all + 2 * CAccountRules::killsPerExtraReward), rewardsFor(all) + 2);
}

TEST_F(Periods, PayTheArenaPrizeOfTheRank) {
    // Seven days always cross the end of one weekly season, so each call settles the trophies it
    // has just set.
    auto prizeFor = [this](int trophies) {
        own.info.trophies = trophies;
        context.now += 7 * day;
        Return();
        return own.arena.lastReward;
    };
    const auto& prizes = CConfigGameValues::arena().rewards.At(EArenaLeague::League2);
    // The prizes are ordered from the best rank down: a million trophies must earn the first
    // entry, a single one the last.
    EXPECT_EQ(prizeFor(1'000'000), prizes.front().reward);
    EXPECT_EQ(prizeFor(1), prizes.back().reward);
}

// Half of the crates were claimed but not opened, the others not even claimed.
TEST_F(Periods, PayOutTheGoldenSafeAfterAPremiumSeason) {
    const CAccount before = own;
    const int64_t now = context.now;
    for (bool isBought : {true, false}) {
        own = before;
        context.now = now;
        own.info.battlePass->premiumEnabled = isBought;
        own.info.battlePass->kills = CAccountRules::killsOfPass;
        // The first half of the tiers is claimed here and the rest is left for the sign-in after
        // the season, so both ways of getting a crate are covered.
        for (int tier = 0; tier < CAccountRules::passTiers / 2; tier++)
            Ask<CClaimBattlePassRewardResponse>(CClaimBattlePassRewardRequest(tier, true, false));
        context.now += 31 * day;
        Return();
        EXPECT_FALSE(own.info.battlePass->premiumEnabled);
        while (!own.unseenRewards.empty())
            Ask<CRewardSeenResponse>(CRewardSeenRequest(own.unseenRewards.front().reward.guid, false));
        // With the premium pass the safe must be empty once all rewards are seen; without it
        // something must still be in there.
        EXPECT_EQ(own.goldenSafe == 0, isBought) << own.goldenSafe;
    }
}

// One sign-in with a wrong date: afterwards the seasons continue, all ends are as before, and earned rewards come once.
TEST_F(Periods, SurviveATemporarilyWrongDate) {
    for (int weeks : {3, 1}) { // so that there is a previous month and a previous week
        context.now += weeks * 7 * day;
        Return();
    }
    own.info.battlePass->premiumEnabled = true;
    // These values give every later check something to lose: kills and trophies to keep, and times
    // for the crate and daily reward that must come back unchanged.
    own.info.battlePass->kills = 6 * CAccountRules::killsPerTier;
    own.info.trophies = 30;
    own.info.nextFreeChestTime = context.now + CAccount::freeCrateCooldown;
    own.info.dailyRewards->nextClaimTime = Server::NextDay(context.now);
    own.info.boosters->boosters = {{EBoosterId::XpNormal, context.now + 20 * minute, 0}};
    const CAccount before = own;
    const int64_t now = context.now;
    auto ends = [this] {
        const CTransportUserInfo& info = own.info;
        return std::vector{info.quests->expirationOfDailyQuests,
                           info.quests->expirationOfWeelkyQuests,
                           info.quests->expirationOfMonthlyQuests,
                           info.dailyDeals.validUntil,
                           info.battlePass->battlePassSeasonEndTime,
                           own.arena.end,
                           own.arena.eventsEnd,
                           own.adsEnd,
                           info.dailyRewards->nextClaimTime,
                           info.nextFreeChestTime};
    };
    // Plays on to the real end of the season and returns the number of crates. It changes both the
    // account and the clock, so each use must be followed by a restore before the next case.
    auto cratesAtTheEnd = [&] { // of the month and the week
        context.now = Server::NextMonth(now);
        Return();
        EXPECT_EQ(own.info.trophies, 0);
        EXPECT_FALSE(own.info.battlePass->premiumEnabled);
        EXPECT_NE(own.arena.lastReward, ERewardId::None);
        return std::ranges::count_if(own.unseenRewards,
                                     [](const CUnseenReward& one) { return IsCrate(one.reward.rewardVisualVisual); });
    };
    // The ends have to be read first, because counting the crates moves the account into the next
    // month.
    const auto right = ends();
    const auto crates = cratesAtTheEnd();
    const struct {
        const char* name;
        // The clock at the wrong sign-in. A week behind is still in the current month, while 31
        // days behind falls into the previous one, which is why only that case expects one crate
        // more.
        int64_t wrong;
        int more = 0; // crates in addition, because with this date the premium pass counts in two seasons
    } dates[] = {
        {"tomorrow", now + day},          {"a month ahead", now + 31 * day},     {"a year ahead", now + 365 * day},
        {"a week behind", now - 7 * day}, {"a month behind", now - 31 * day, 1}, {"an empty battery", 5 * minute},
    };
    for (const auto& [name, wrong, more] : dates) {
        SCOPED_TRACE(name);
        own = before;
        context.now = wrong;
        Return();
        // Even under the wrong date no wait may be longer than usual. With the clock a week
        // behind, the stored end of the deals would otherwise be over a week away.
        EXPECT_LE(own.info.dailyDeals.validUntil, wrong + day);
        EXPECT_LE(own.info.nextFreeChestTime, wrong + CAccount::freeCrateCooldown);
        // One minute after the true time no period has ended, so all ends must equal those from
        // before the wrong sign-in, including the ones that were shortened for it.
        context.now = now + minute;
        Return();
        EXPECT_EQ(ends(), right);
        EXPECT_TRUE(own.info.battlePass->premiumEnabled);
        EXPECT_EQ(own.info.battlePass->kills, before.info.battlePass->kills);
        EXPECT_EQ(own.info.trophies, before.info.trophies);
        EXPECT_EQ(cratesAtTheEnd(), crates + more);
    }
}

// The free crate was collected while the clock was ahead. The new time that the player is told must hold.
TEST_F(Periods, KeepPromisedTimesWhenTheClockIsSetBack) {
    const CAccount before = own;
    const int64_t now = context.now;
    for (int64_t ahead : {10 * minute, 120 * minute, day, 3 * day}) {
        SCOPED_TRACE(ahead);
        own = before;
        context.now = now + ahead;
        Ask<CClaimFreeChestResponse>(CClaimFreeChestRequest());
        Ask<CClaimDailyRewardResponse>(CClaimDailyRewardRequest(true));
        // The claims above set their next times from the fast clock. After the sign-in at the true
        // time, the account holds the times that the player is now shown.
        context.now = now;
        Return();
        // The claim is made at exactly the shown second. Ask fails on any error, so being accepted
        // is the whole check, here and for the daily reward below.
        context.now = own.info.nextFreeChestTime;
        Ask<CClaimFreeChestResponse>(CClaimFreeChestRequest());
        context.now = now;
        own.info.nextFreeChestTime = 0;
        Return();
        context.now = own.info.dailyRewards->nextClaimTime;
        Ask<CClaimDailyRewardResponse>(CClaimDailyRewardRequest(true));
    }
}

TEST_F(Periods, KeepWhatWasBoughtOrEarnedUnderAWrongDate) {
    const int64_t now = context.now;
    context.now += 365 * day;
    Return();
    // Both are gained in the seasons of a year ahead. The pass has to move to the real season,
    // while the 12 trophies are set aside: 0 at the true date and 12 again when the next week
    // starts.
    own.info.battlePass->premiumEnabled = true;
    own.info.trophies = 12;
    context.now = now;
    Return();
    EXPECT_TRUE(own.info.battlePass->premiumEnabled) << "it was paid for";
    EXPECT_EQ(own.info.trophies, 0);
    context.now = Server::NextWeek(now);
    Return();
    EXPECT_EQ(own.info.trophies, 12) << "the season continues";
}

TEST_F(Periods, KeepTheRewardOfAWheelEventThatHasJustEnded) {
    const int event = own.wheel.index;
    // The event is won but not claimed when its time runs out. The claim names the old event by
    // its index, so it must still work after the account has moved on to another one.
    own.wheel.stars = CConfigGameValues::luckyWheel().GetEvent(event).requieredStars;
    context.now = own.info.luckyWheelEventExpirationTime;
    Ask<CGetLuckywheelDataResponse>(CGetLuckywheelDataRequest());
    EXPECT_NE(own.wheel.index, event);
    const CClaimRewardForLuckyWheelEventRequest claim(event);
    const std::string reward = Ask<CClaimRewardForLuckyWheelEventResponse>(claim).reward.guid;
    EXPECT_EQ(own.unseenRewards.size(), 1);
    Ask<CRewardSeenResponse>(CRewardSeenRequest(reward, false));
    EXPECT_TRUE(own.unseenRewards.empty());
    // Serve is called directly because this claim has to be refused, and Ask would report the
    // error as a failure.
    EXPECT_NE(Server::Serve(own, claim, context)->error, EErrorState::Ok) << "once";
}

TEST_F(Periods, StarsWonAfterAWheelEventCountForTheNextOne) {
    const auto& parts = CConfigGameValues::luckyWheel().luckyWheelParts;
    own.info.remainingLuckyWheelSpins = 100;
    // Spins until stars are won. Each turn clears the stars and moves to the end of the current
    // event, so the spin falls into the next one. Other prizes must leave the stars at 0, and a
    // star prize must count in full.
    for (int prize = 0; prize == 0;) {
        own.wheel.stars = 0;
        context.now = own.info.luckyWheelEventExpirationTime;
        const auto response = Ask<CLuckyWheelSpinResponse>(CLuckyWheelSpinRequest(1));
        const auto& won = parts.At(response.finalRewardIndex);
        if (won.rewardType == CConfigStaticLuckyWheel::ELuckyWheelPartType::LuckyWheelStars)
            prize = won.rewardValue;
        EXPECT_EQ(own.wheel.stars, prize);
    }
}

// The average rank after several seasons, for different players.
TEST(Rivals, LeaveASuitableRankForEveryPlayer) {
    const auto& arena = CConfigGameValues::arena();
    for (EArenaLeague league : {EArenaLeague::League1, EArenaLeague::League2, EArenaLeague::League3}) {
        SCOPED_TRACE(EnumName(league));
        // Averages the final or interim rank over six weekly seasons. The player has the given
        // share of all trophies available in the first days, plus a fixed number, and is ranked at
        // the end of the last of these days.
        auto rankOf = [&](float share, int trophies, int days) {
            constexpr int seasons = 6;
            int sum = 0;
            for (int64_t season = 0; season < seasons; season++) {
                // Day 4 after the start of Unix time is a Monday, so each season begins on a
                // Monday at midnight UTC.
                const int64_t begin = 4 * day + (2900 + season) * 7 * day;
                int most = 0;
                // For the first day the events are looked up with begin + day, the midnight that
                // follows it.
                for (int today = 0; today < days; today++)
                    for (EArenaEvent event : Rivals::EventsOf(league, begin + (today + 1) * day))
                        most += arena.GetEvent(event).maxEventsPerDay * arena.GetEvent(event).trophyReward;
                // The cast drops the fraction: half of 999 trophies counts as 499. With 7 days the
                // last argument equals the season's end, with 3 it lies in the middle.
                sum +=
                    Rivals::RankOf(league, begin + 7 * day,
                                   static_cast<int>(share * static_cast<float>(most)) + trophies, begin + days * day);
            }
            return sum / seasons;
        };
        // A run is worth 3 trophies here, so one a day makes 21 in a week. The rank must lie
        // between best and worst, both included.
        const struct {
            const char* wins;
            float share;
            int trophies, days, best, worst;
        } players[] = {{"all", 1, 0, 7, 1, 1},
                       {"most", 0.7f, 0, 7, 14, 32},
                       {"half", 0.5f, 0, 7, 115, 165},
                       {"one short run a day", 0, 21, 7, 600, 820},
                       {"a single one", 0, 3, 7, 950, 1100},
                       {"all until the middle", 1, 0, 3, 1, 1},
                       {"half until the middle", 0.5f, 0, 3, 100, 260}};
        for (const auto& player : players) {
            const int rank = rankOf(player.share, player.trophies, player.days);
            EXPECT_TRUE(rank >= player.best && rank <= player.worst) << player.wins << ": " << rank;
        }
    }
}
