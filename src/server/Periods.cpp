/*
 * Works out the UTC ends of days, weeks and months, and brings an account up to date when such a
 * period has run out. RenewAll is the entry point: quests come first, then the daily content, then
 * pass, wheel and arena, and offers last. One reward builder is passed through these steps and
 * queued once. Quests and daily content are compared with a time slightly ahead of now, so they
 * are already renewed when the game asks shortly before the end.
 */
#include "server/Periods.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBoosters.h"
#include "data/CConfigStaticDailyDeals.h"
#include "data/CConfigStaticDailyRewards.h"
#include "data/CSubtractiveRandom.h"
#include "server/Quests.h"
#include <chrono>

using Source = EServerCurrencyModificationSource;

// The result is strictly later than `now`: exactly at midnight, 86400 gives 172800.
int64_t Server::NextDay(int64_t now) { return (now / 86400 + 1) * 86400; }

int64_t Server::NextWeek(int64_t now) {
    // The epoch was a Thursday, so its first Monday is day 4. Shifting by it aligns the division
    // with Mondays: 1000000 gives 1 * week + 345600 as the current Monday and 1555200 as the next.
    constexpr int64_t week = 7 * 86400, firstMonday = 4 * 86400;
    return ((now - firstMonday) / week + 1) * week + firstMonday;
}

int64_t Server::NextMonth(int64_t now) {
    using namespace std::chrono;
    // Calendar types handle month lengths, and adding a month to December carries into the next
    // year.
    year_month_day today(floor<days>(sys_seconds(seconds(now))));
    return sys_seconds(sys_days((today.year() / today.month() + months(1)) / 1)).time_since_epoch().count();
}

Server::CRewardBuilder Server::UncollectedRewards(CAccount& account, SHitContext& context) {
    return {account, Source::DailyReward, context};
}

static void RenewQuests(CAccount& account, Server::CRewardBuilder& uncollected, Server::SHitContext& context) {
    // With `now` at 86290, `soon` is 86410. A day ending at 86400 then counts as over, and its
    // successor ends at 172800.
    const int64_t soon = context.now + Server::leadTime;
    CTransportActiveQuests& quests = *account.info.quests;
    const struct {
        EQuestType type;
        EEndTime what;
        // A reference into the account, so assigning `period.end` below updates the stored
        // expiration.
        int64_t& end;
        int64_t next;
    } periods[] = {
        {EQuestType::Daily, EEndTime::DailyQuests, quests.expirationOfDailyQuests, Server::NextDay(soon)},
        {EQuestType::Weekly, EEndTime::WeeklyQuests, quests.expirationOfWeelkyQuests, Server::NextWeek(soon)},
        {EQuestType::Monthly, EEndTime::MonthlyQuests, quests.expirationOfMonthlyQuests, Server::NextMonth(soon)},
    };
    // A period without an active quest of its type is also rolled, whatever its end.
    for (const auto& period : periods)
        if (account.ends.Correct(period.what, period.end, soon, period.next) <= soon ||
            !Contains(quests.activeQuests, period.type, &CTransportQuest::type)) {
            Server::RollQuests(account, period.type, uncollected, context);
            period.end = period.next;
        }
}

static void RenewDay(CAccount& account, Server::SHitContext& context) {
    const int64_t soon = context.now + Server::leadTime;
    CTransportUserInfo& info = account.info;
    const auto& table = CConfigGameValues::dailyRewards();
    // After the last day, the series starts again the next day.
    if (info.dailyRewards->nextClaimTime <= soon && !table.GetDailyReward(info.dailyRewards->actualClaimedDay + 1))
        info.dailyRewards->actualClaimedDay = -1;
    // Everything below happens only when the deals are renewed, so entry rewards, journey and free
    // booster share their daily rhythm.
    if (account.ends.Correct(EEndTime::Deals, info.dailyDeals.validUntil, soon, Server::NextDay(soon)) > soon &&
        !info.dailyDeals.deals.empty())
        return;
    info.dailyDeals = {Server::NextDay(soon), Server::RollDeals(account, context)};
    info.treasureJourney = {};
    // Claiming looks up this id + 1, so -1 makes entry 0 the next one.
    info.dailyRewards->entryRewardClamedId = -1;
    info.dailyRewards->nextEntryRewardClaimTime = context.now + table.GetEntryReward(0)->cooldownInSecs;
    // The config needs at least one booster that can be free, because `at` throws on an empty
    // list.
    std::vector<EBoosterId> boosters;
    for (const CBoosterItem& booster : CConfigGameValues::boosters().boosters)
        if (booster.CanBeFreeBooster)
            boosters.push_back(booster.Id);
    info.boosters->freeBooster = {
        boosters.at(static_cast<size_t>(context.random.Next(static_cast<int>(boosters.size())))), false};
}

void Server::RenewAll(CAccount& account, SHitContext& context) {
    CRewardBuilder uncollected = UncollectedRewards(account, context);
    RenewQuests(account, uncollected, context);
    RenewDay(account, context);
    RenewPass(account, uncollected, context);
    RenewWheel(account, uncollected, context);
    RenewArena(account, uncollected, context);
    // Must follow the last step that receives the builder, so that its rewards are included.
    uncollected.Queue();
    RenewOffers(account, context.now);
    if (account.lastBattleEnd > 0 && context.now - account.lastBattleEnd >= 86400)
        account.info.scrapBoost = 2;
}
