#include "server/Periods.h"
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticArena.h"
#include "data/CConfigStaticBattlePass.h"
#include "data/CConfigStaticBoosters.h"
#include "data/CConfigStaticDailyDeals.h"
#include "data/CConfigStaticDailyRewards.h"
#include "data/CConfigStaticLuckyWheel.h"
#include "data/CSubtractiveRandom.h"
#include "data/ids/EItemId.h"
#include "server/Quests.h"
#include "server/Rivals.h"
#include <algorithm>
#include <chrono>

using Source = EServerCurrencyModificationSource;

// Seconds before the end of a period at which the game already requests the next one.
static constexpr int64_t early = 120, earlySeason = 20, earlyEvents = 10;

int64_t Server::NextDay(int64_t now) { return (now / 86400 + 1) * 86400; }

int64_t Server::NextWeek(int64_t now) {
    constexpr int64_t week = 7 * 86400, firstMonday = 4 * 86400;
    return ((now - firstMonday) / week + 1) * week + firstMonday;
}

int64_t Server::NextMonth(int64_t now) {
    using namespace std::chrono;
    year_month_day today(floor<days>(sys_seconds(seconds(now))));
    return sys_seconds(sys_days((today.year() / today.month() + months(1)) / 1)).time_since_epoch().count();
}

Server::CRewardBuilder Server::UncollectedRewards(CAccount& account, SHitContext& context) {
    return {account, Source::DailyReward, context};
}

// --- Days, weeks and months ------------------------------------------------------------------------------------------

static void RenewQuests(CAccount& account, Server::CRewardBuilder& uncollected, Server::SHitContext& context) {
    const int64_t soon = context.now + early;
    CTransportActiveQuests& quests = *account.info.quests;
    const struct {
        EQuestType type;
        EDeadline what;
        int64_t& end;
        int64_t next;
    } periods[] = {
        {EQuestType::Daily, EDeadline::DailyQuests, quests.expirationOfDailyQuests, Server::NextDay(soon)},
        {EQuestType::Weekly, EDeadline::WeeklyQuests, quests.expirationOfWeelkyQuests, Server::NextWeek(soon)},
        {EQuestType::Monthly, EDeadline::MonthlyQuests, quests.expirationOfMonthlyQuests, Server::NextMonth(soon)},
    };
    for (const auto& period : periods)
        if (!account.ends.IsAhead(period.what, period.end, soon, period.next) ||
            !std::ranges::count(quests.activeQuests, period.type, &CTransportQuest::type)) {
            Server::RollQuests(account, period.type, uncollected, context);
            period.end = period.next;
        }
}

static void RenewDay(CAccount& account, Server::SHitContext& context) {
    const int64_t soon = context.now + early;
    CTransportUserInfo& info = account.info;
    const auto& table = CConfigGameValues::dailyRewards();
    // After the last day, the series starts again the next day.
    if (info.dailyRewards->nextClaimTime <= soon && !table.GetDailyReward(info.dailyRewards->actualClaimedDay + 1))
        info.dailyRewards->actualClaimedDay = -1;
    if (account.ends.IsAhead(EDeadline::Deals, info.dailyDeals.validUntil, soon, Server::NextDay(soon)) &&
        !info.dailyDeals.deals.empty())
        return;
    info.dailyDeals = {Server::NextDay(soon), Server::RollDeals(account, context)};
    info.treasureJourney = {};
    info.dailyRewards->entryRewardClamedId = -1;
    info.dailyRewards->nextEntryRewardClaimTime = context.now + table.GetEntryReward(0)->cooldownInSecs;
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
    uncollected.Queue();
    RenewOffers(account, context.now);
    if (account.lastBattleEnd > 0 && context.now - account.lastBattleEnd >= 86400)
        account.info.scrapBoost = 2;
}

// --- Battle pass -----------------------------------------------------------------------------------------------------

using PassKind = CConfigStaticBattlePass::ESpecialBattlePassReward;

static const CConfigStaticBattlePass::CBattlePassConfig& PassOf(const CAccount& account) {
    const auto& passes = CConfigGameValues::battlePass();
    return *passes.GetConfig(account.pass.number % static_cast<int>(passes.battlePassConfigs.size()));
}

void Server::AddTier(const CAccount& account, int index, bool isFree, int times, CRewardBuilder& builder) {
    constexpr int safeGold = 20; // per crate
    if (index >= CAccountRules::passTiers)
        return builder.Add(
            CConfigGameValues::battlePass().extraRewards.at(static_cast<size_t>(index - CAccountRules::passTiers)), 1,
            safeGold);
    const auto& pass = PassOf(account);
    const auto& item = (isFree ? pass.freeRewards : pass.premiumRewards).at(static_cast<size_t>(index));
    if (!item.specialReward)
        return builder.Add(item.rewards, item.canBeDoubled ? times : 1, safeGold);
    for (const STransportBattlePassReward& special : account.pass.items)
        if (special.index == index)
            builder.AddParts(special.item, special.count);
}

static void AddUncollectedTiers(CAccount& account, Server::CRewardBuilder& uncollected) {
    const CTransportBattlePassData& pass = *account.info.battlePass;
    const int tier = CAccountRules::GetPassTier(pass.kills);
    auto add = [&](int count, bool isFree, std::vector<int>& claimed) {
        for (int i = 0; i < count; i++)
            if (!std::ranges::count(claimed, i)) {
                Server::AddTier(account, i, isFree, 1, uncollected);
                claimed.push_back(i);
            }
    };
    add(tier + CAccountRules::GetExtraRewards(pass.kills), true, account.pass.claimedFree);
    add(pass.premiumEnabled ? tier : 0, false, account.pass.claimedPremium);
    if (pass.premiumEnabled) // the next season may have no premium pass
        uncollected.OpenSafe();
}

static void ChangePass(CAccount& account, int64_t next) {
    CTransportBattlePassData& state = *account.info.battlePass;
    const COtherPass before{account.pass, state};
    COtherPass now;
    now.season.number = account.pass.number + 1;
    if (account.otherPass && account.otherPass->state.battlePassSeasonEndTime >= next)
        now = *account.otherPass;
    account.pass = now.season;
    state.kills = now.state.kills;
    state.premiumEnabled = now.state.premiumEnabled;
    account.otherPass = before;
}

void Server::RenewPass(CAccount& account, CRewardBuilder& uncollected, SHitContext& context) {
    const int64_t soon = context.now + early, next = NextMonth(soon);
    CTransportBattlePassData& state = *account.info.battlePass;
    int64_t& end = state.battlePassSeasonEndTime;
    const bool isBack = end != next && account.otherPass && account.otherPass->state.battlePassSeasonEndTime == next;
    if (isBack || !account.ends.IsAhead(EDeadline::Pass, end, soon, next)) {
        if (end > 0) { // 0: no season yet
            const bool isOver = end <= soon;
            AddUncollectedTiers(account, uncollected);
            ChangePass(account, next);
            if (!isOver) // either clock may be wrong, so the premium pass counts in both seasons
                state.premiumEnabled |= account.otherPass->state.premiumEnabled;
        }
        end = next;
    }
    if (!account.pass.items.empty())
        return;
    const auto& deals = CConfigGameValues::dailyDeals().dailyDealInChapter;
    const ERarity rarity = deals.At(account.info.playerProgress.maxUnlockedChapter).sevenththOffer;
    std::vector<EItemId> rolled;
    const auto& tiers = PassOf(account).premiumRewards;
    for (size_t i = 0; i < tiers.size(); i++) {
        if (!tiers[i].specialReward)
            continue;
        const PassKind kind = tiers[i].specialReward->id;
        const EItemType types =
            kind == PassKind::Weapon ? EItemType::Weapon
            : kind == PassKind::Armor
                ? EItemType::Armor
                : static_cast<EItemType>(static_cast<int>(EItemType::Minion) | static_cast<int>(EItemType::Attachment) |
                                         static_cast<int>(EItemType::SuperItem));
        const auto* item = FindUsefulItem(account, rarity, types, rolled, context);
        if (!item) // some categories have no items in the first chapter
            item = FindUsefulItem(account, rarity, EItemType::All, rolled, context);
        rolled.push_back(item->id);
        account.pass.items.push_back({static_cast<int>(i), item->id, tiers[i].specialReward->value});
    }
}

// --- Lucky wheel -----------------------------------------------------------------------------------------------------

void Server::BeginWheelEvent(CAccount& account, int stars, SHitContext& context) {
    const auto& events = CConfigGameValues::luckyWheel().luckyWheelEvents;
    auto weightOf = [&](size_t i) {
        const bool isOpen = static_cast<int>(i) != account.wheel.index && account.HasReached(events[i].minChapter);
        return isOpen ? events[i].priority : 0;
    };
    int sum = 0;
    for (size_t i = 0; i < events.size(); i++)
        sum += weightOf(i);
    int place = context.random.Next(sum);
    size_t next = 0;
    while ((place -= weightOf(next)) >= 0)
        next++;
    account.wheel = {static_cast<int>(next), stars, -1, {}};
    account.info.luckyWheelEventExpirationTime = context.now + events[next].timeLimitInSecs;
}

void Server::RenewWheel(CAccount& account, CRewardBuilder& uncollected, SHitContext& context) {
    const CWheelEvent before = account.wheel;
    if (before.index < 0)
        return BeginWheelEvent(account, 0, context);
    const auto& event = CConfigGameValues::luckyWheel().GetEvent(before.index);
    if (account.ends.IsAhead(EDeadline::WheelEvent, account.info.luckyWheelEventExpirationTime, context.now,
                             context.now + event.timeLimitInSecs))
        return;
    if (before.stars < event.requieredStars)
        return BeginWheelEvent(account, 0, context);
    uncollected.Add(event.reward);
    BeginWheelEvent(account, before.stars - event.requieredStars, context);
    account.wheel.lastIndex = before.index;
    account.wheel.lastReward = uncollected.PackId();
}

// --- Arena -----------------------------------------------------------------------------------------------------------

// The rank at the end of a season is rewarded, once.
static void RewardSeason(CAccount& account, EArenaLeague league, Server::CRewardBuilder& uncollected) {
    CArenaSeason& arena = account.arena;
    const int trophies = account.info.trophies;
    if (arena.end == 0 || trophies == 0 || std::exchange(arena.isPaid, true))
        return;
    uncollected.Add(arena.lastReward);
    arena.lastPlace = Rivals::RankOf(league, arena.end, trophies, arena.end);
    const auto& rewards = CConfigGameValues::arena().rewards.At(league);
    auto place = std::ranges::find_if(
        rewards, [&](const auto& reward) { return reward.isLast || arena.lastPlace <= reward.finalPlacement; });
    arena.lastReward = place->reward;
    arena.lastEnd = arena.end;
}

static void RenewSeason(CAccount& account, EArenaLeague league, Server::CRewardBuilder& uncollected, int64_t soon) {
    CArenaSeason& arena = account.arena;
    COtherArena& other = account.otherArena;
    const int64_t next = Server::NextWeek(soon);
    const bool isBack = arena.end != next && other.end == next;
    if (!isBack && account.ends.IsAhead(EDeadline::Arena, arena.end, soon, next))
        return;
    if (isBack && arena.lastEnd == next && arena.lastReward != ERewardId::None) { // the season isn't over after all
        arena.lastReward = ERewardId::None;
        other.isPaid = false;
    }
    if (arena.end <= soon)
        RewardSeason(account, league, uncollected);
    const COtherArena before{arena.end, account.info.trophies, arena.isPaid};
    const COtherArena now = other.end >= next ? other : COtherArena();
    account.info.trophies = now.trophies;
    arena.isPaid = now.isPaid;
    arena.end = next;
    other = before;
}

void Server::RenewArena(CAccount& account, CRewardBuilder& uncollected, SHitContext& context) {
    if (!account.HasReached(EChapterId::Chapter3))
        return;
    const auto& table = CConfigGameValues::arena();
    CTransportUserInfo& info = account.info;
    CArenaSeason& arena = account.arena;
    const EArenaLeague league = table.GetLeagueByChapter(info.playerProgress.maxUnlockedChapter);
    RenewSeason(account, league, uncollected, context.now + earlySeason);
    info.arenaInfo.seasonId = arena.end / (7 * 86400);
    info.arenaInfo.reward = arena.lastReward != ERewardId::None;
    const int64_t soon = context.now + earlyEvents;
    if (!account.ends.IsAhead(EDeadline::ArenaEvents, arena.eventsEnd, soon, NextDay(soon))) {
        arena.eventsEnd = NextDay(soon);
        arena.events.clear();
        for (EArenaEvent event : Rivals::EventsOf(league, arena.eventsEnd))
            arena.events.push_back({event, table.GetEvent(event).maxEventsPerDay});
    }
}
