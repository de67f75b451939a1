// The arena: its seasons, daily events and requests.
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticArena.h"
#include "data/ids/EChapterId.h"
#include "net/hits/CArenaRewardClaimRequest.h"
#include "net/hits/CGetArenaDataRequest.h"
#include "net/hits/CGetLeaderboardsDataRequest.h"
#include "server/Periods.h"
#include "server/Rivals.h"
#include <algorithm>

using namespace Server;
using Source = EServerCurrencyModificationSource;

// Seconds before their end at which the game already requests the next season and the next events.
static constexpr int64_t seasonLeadTime = 20, eventsLeadTime = 10;

// --- Seasons ---------------------------------------------------------------------------------------------------------

// The rank at the end of a season is rewarded, once.
static void RewardSeason(CAccount& account, EArenaLeague league, CRewardBuilder& uncollected) {
    CArenaSeason& arena = account.arena;
    const int trophies = account.info.trophies;
    // An end of 0 means that there was no season yet, and without trophies there is no place to
    // reward. The exchange comes last, so that the season is marked as paid only when the reward
    // follows.
    if (arena.end == 0 || trophies == 0 || std::exchange(arena.isPaid, true))
        return;
    // A reward that is still unclaimed from an earlier season moves to the uncollected ones before
    // it is overwritten below.
    uncollected.Add(arena.lastReward);
    // Ranks at the season's end instead of the current time, so a player who returns days later
    // still gets the final place.
    arena.lastPlace = Rivals::RankOf(league, arena.end, trophies, arena.end);
    const auto& rewards = CConfigGameValues::arena().rewards.At(league);
    // Takes the first row that covers the place. With limits of 1 and 3 and then a last row, place
    // 2 gets the second and place 50 the last. The table needs a last row, because the result is
    // used without a check.
    auto found = std::ranges::find_if(
        rewards, [&](const auto& reward) { return reward.isLast || arena.lastPlace <= reward.finalPlacement; });
    arena.lastReward = found->reward;
    // Remembers which season this reward belongs to, so that RenewSeason can withdraw it.
    arena.lastEnd = arena.end;
}

static void RenewSeason(CAccount& account, EArenaLeague league, CRewardBuilder& uncollected, int64_t soon) {
    CArenaSeason& arena = account.arena;
    COtherArena& other = account.otherArena;
    const int64_t next = NextWeek(soon);
    // The clock can move forward and back again. Then the season that was put aside is the current
    // one, and it is restored with its trophies.
    const bool isBack = arena.end != next && other.end == next;
    // A season put aside skips this check, because it has to be exchanged even if the other one is
    // still running.
    if (!isBack && account.ends.Correct(EEndTime::Arena, arena.end, soon, next) > soon)
        return;
    // Only an unclaimed reward is withdrawn, and its season can then be paid at its real end. If
    // it was claimed, the season stays marked as paid and gives no second reward.
    if (isBack && arena.lastEnd == next && arena.lastReward != ERewardId::None) { // the season isn't over after all
        arena.lastReward = ERewardId::None;
        other.isPaid = false;
    }
    // If the clock went back, the season being left isn't over: it is put aside without a reward.
    if (arena.end <= soon)
        RewardSeason(account, league, uncollected);
    // Taken after RewardSeason, so that the season put aside remembers whether it was paid.
    const COtherArena before{arena.end, account.info.trophies, arena.isPaid};
    // A stored season that has ended is dropped, and the new one starts from the default values.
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
    RenewSeason(account, league, uncollected, context.now + seasonLeadTime);
    // The number of whole weeks up to the season's end, so weekly ends give consecutive ids.
    info.arenaInfo.seasonId = arena.end / (7 * 86400);
    info.arenaInfo.reward = arena.lastReward != ERewardId::None;
    const int64_t soon = context.now + eventsLeadTime;
    // The daily events have their own, shorter lead time. Replacing the list also restores the
    // attempts of each event to its daily maximum.
    if (account.ends.Correct(EEndTime::ArenaEvents, arena.eventsEnd, soon, NextDay(soon)) <= soon) {
        arena.eventsEnd = NextDay(soon);
        arena.events.clear();
        for (EArenaEvent event : Rivals::EventsOf(league, arena.eventsEnd))
            arena.events.push_back({event, table.GetEvent(event).maxEventsPerDay});
    }
}

// --- Requests --------------------------------------------------------------------------------------------------------

static bool EnterArena(CAccount& account, SHitContext& context) {
    // Renews before the handlers read anything, since the request may be the first one after a
    // season's end. The collected rewards are queued even if the arena isn't open to the player
    // yet.
    CRewardBuilder uncollected = UncollectedRewards(account, context);
    RenewArena(account, uncollected, context);
    uncollected.Queue();
    return account.HasReached(EChapterId::Chapter3);
}

static EArenaLeague LeagueOf(const CAccount& account) {
    return CConfigGameValues::arena().GetLeagueByChapter(account.info.playerProgress.maxUnlockedChapter);
}

static Response GetArena(CAccount& account, const CGetArenaDataRequest&, SHitContext& context) {
    if (!EnterArena(account, context))
        return Refuse();
    const CArenaSeason& arena = account.arena;
    auto response = std::make_unique<CGetArenaDataResponse>();
    response->league = LeagueOf(account);
    response->trophies = account.info.trophies;
    // Uses the current time, unlike the final place in RewardSeason, so this is the rank during
    // the season.
    response->playerPosition = Rivals::RankOf(response->league, arena.end, response->trophies, context.now);
    response->lastSeasonReward = arena.lastReward;
    response->playerPositionLastSeason = arena.lastPlace;
    response->actualEvents = arena.events;
    response->seasonExpirationTime = arena.end;
    response->dailyEventsRefreshDate = arena.eventsEnd;
    response->arenaDisabled = arena.isClosed;
    return response;
}

static Response GetLeaderboard(CAccount& account, const CGetLeaderboardsDataRequest&, SHitContext& context) {
    if (!EnterArena(account, context))
        return Refuse();
    const CTransportUserInfo& info = account.info;
    const CTransportLeaderboardPlayer player{.name = info.name,
                                             .trophies = info.trophies,
                                             .level = info.level,
                                             .avatarId = EAvatar::DefaultAvatar1,
                                             .avatarFrame = EAvatarFrame::DefaultFrame1,
                                             .chapter = info.playerProgress.maxUnlockedChapter,
                                             .isOnline = true};
    auto response = std::make_unique<CGetLeaderboardsDataResponse>();
    // The player's own row goes in, and the list and the rank come out of one call, so that both
    // belong to the same moment.
    Rivals::SBoard board = Rivals::BoardOf(LeagueOf(account), account.arena.end, context.now, player);
    response->players = std::move(board.players);
    response->playerPosition = board.rank;
    return response;
}

static Response ClaimSeason(CAccount& account, const CArenaRewardClaimRequest&, SHitContext& context) {
    // None also stands for a reward already claimed, so a repeated request is refused.
    if (account.arena.lastReward == ERewardId::None)
        return Refuse();
    auto response = std::make_unique<CArenaRewardClaimResponse>();
    // The exchange empties the field before Give runs, so the reward can be given only once.
    response->reward =
        Give(account, {std::exchange(account.arena.lastReward, ERewardId::None)}, Source::Arena, context);
    // RenewArena derives this flag from the same field; it is cleared here because no renewal
    // follows.
    account.info.arenaInfo.reward = false;
    return response;
}

SERVES(GetArena, GetLeaderboard, ClaimSeason)
