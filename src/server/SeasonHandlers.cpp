// Requests about the battle pass, the lucky wheel and the arena.
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticArena.h"
#include "data/CConfigStaticBattlePass.h"
#include "data/CConfigStaticLuckyWheel.h"
#include "data/CSubtractiveRandom.h"
#include "data/ids/ECurrencyType.h"
#include "net/hits/CArenaRewardClaimRequest.h"
#include "net/hits/CBatlePassUnlockTierRequest.h"
#include "net/hits/CClaimBattlePassRewardRequest.h"
#include "net/hits/CClaimRewardForLuckyWheelEventRequest.h"
#include "net/hits/CGetArenaDataRequest.h"
#include "net/hits/CGetBatlePassDataRequest.h"
#include "net/hits/CGetLeaderboardsDataRequest.h"
#include "net/hits/CGetLuckywheelDataRequest.h"
#include "net/hits/CLuckyWheelSpinRequest.h"
#include "server/Periods.h"
#include "server/Quests.h"
#include "server/Rivals.h"
#include <algorithm>

using namespace Server;
using Source = EServerCurrencyModificationSource;

// --- Battle pass -----------------------------------------------------------------------------------------------------

static Response GetBattlePass(CAccount& account, const CGetBatlePassDataRequest&, SHitContext& context) {
    // Renewal comes first, and the response is filled from the account afterwards, so it describes
    // the season that applies now. Whatever the builder holds by then is queued as unseen rewards;
    // an empty builder queues nothing.
    CRewardBuilder uncollected = UncollectedRewards(account, context);
    RenewPass(account, uncollected, context);
    uncollected.Queue();
    auto response = std::make_unique<CGetBatlePassDataResponse>();
    const CPassSeason& season = account.pass;
    const CTransportBattlePassData& state = *account.info.battlePass;
    // The configurations repeat: with 3 of them, season 7 uses number 1. The season's own number
    // is sent separately.
    response->data = {.passId =
                          season.number % static_cast<int>(CConfigGameValues::battlePass().battlePassConfigs.size()),
                      .seadonId = season.number,
                      .premiumEnabled = state.premiumEnabled,
                      .seadonEndTime = state.battlePassSeasonEndTime,
                      .freeRewards = {},
                      .premiumRewards = season.items,
                      .claimedFreeRewards = season.claimedFree,
                      .claimedPremiumRewards = season.claimedPremium};
    response->goldenSafeValue = account.goldenSafe;
    return response;
}

// Both tracks count their rewards from 0. At tier 5 with 2 extra rewards, the free track allows
// indexes 0 to 6 and the premium track 0 to 4, or none without the premium pass.
static Response ClaimTier(CAccount& account, const CClaimBattlePassRewardRequest& request, SHitContext& context) {
    const CTransportBattlePassData& state = *account.info.battlePass;
    // A reference into the account: the index added below is stored there and also appears in the
    // response.
    std::vector<int>& claimed = request.isFree ? account.pass.claimedFree : account.pass.claimedPremium;
    const int tier = CAccountRules::GetPassTier(state.kills);
    const int reached =
        request.isFree ? tier + CAccountRules::GetExtraRewards(state.kills) : (state.premiumEnabled ? tier : 0);
    // Covers an index out of range, one not reached yet and one already claimed, before anything
    // changes.
    if (request.index < 0 || request.index >= reached || std::ranges::count(claimed, request.index))
        return Refuse();
    claimed.push_back(request.index);
    if (request.isDouble)
        Count(account, EQuestId::RewardedVideosSeen);
    CRewardBuilder builder(account, Source::BattlePass, context);
    AddTier(account, request.index, request.isFree, request.isDouble ? 2 : 1, builder);
    auto response = std::make_unique<CClaimBattlePassRewardResponse>();
    // Returns the first reward. It stays among the unseen ones with any others until RewardSeen
    // credits it.
    response->reward = builder.Give();
    response->claimedFreeIndexes = account.pass.claimedFree;
    response->claimedPremiumIndexes = account.pass.claimedPremium;
    response->modificatedQuests = ChangedQuests(account);
    return response;
}

// Sells a tier by adding its kills, so progress within the current tier is kept: if a tier took
// 100 kills, 250 would become 350.
static Response UnlockTier(CAccount& account, const CBatlePassUnlockTierRequest&, SHitContext&) {
    int& kills = account.info.battlePass->kills;
    auto response = std::make_unique<CBatlePassUnlockTierResponse>();
    // The limit is tested before the payment, so a player who has all tiers isn't charged. Pay
    // must remain the last condition, because it takes the gold.
    if (CAccountRules::GetPassTier(kills) >= CAccountRules::passTiers ||
        !account.Pay(ECurrencyType::Gold, CAccountRules::tierPrice, Source::BattlePassTier,
                     response->analyticsData.emplace()))
        return Refuse();
    CAccount::Add(kills, CAccountRules::killsPerTier);
    return response;
}

SERVES(GetBattlePass, ClaimTier, UnlockTier)

// --- Lucky wheel -----------------------------------------------------------------------------------------------------

static CTransportLuckyWheelData WheelOf(CAccount& account, SHitContext& context) {
    // As with the battle pass, renewal precedes reading: the values returned below already include
    // what RenewWheel changes.
    CRewardBuilder uncollected = UncollectedRewards(account, context);
    RenewWheel(account, uncollected, context);
    uncollected.Queue();
    return {account.info.luckyWheelEventExpirationTime, account.wheel.index, account.wheel.stars,
            account.info.remainingLuckyWheelSpins};
}

static Response GetWheel(CAccount& account, const CGetLuckywheelDataRequest&, SHitContext& context) {
    auto response = std::make_unique<CGetLuckywheelDataResponse>();
    response->data = WheelOf(account, context);
    return response;
}

// Pays the bet, draws a part by priority and books its prize. The result is decided here; the
// client learns it through finalRewardIndex.
static Response SpinWheel(CAccount& account, const CLuckyWheelSpinRequest& request, SHitContext& context) {
    using Part = CConfigStaticLuckyWheel::ELuckyWheelPartType;
    auto response = std::make_unique<CLuckyWheelSpinResponse>();
    CTransportAnalyticsData& changes = response->analyticsData.emplace();
    // The bet is compared with the allowed ones first, so another amount, including a negative
    // one, never reaches Pay.
    if (!std::ranges::count(CAccountRules::wheelBets, request.bet) ||
        !account.Pay(ECurrencyType::WheelSpins, request.bet, Source::MenuLuckyWheel, changes))
        return Refuse();
    const auto& parts = CConfigGameValues::luckyWheel().luckyWheelParts;
    int sum = 0;
    for (const auto& [index, part] : parts)
        sum += part.priority;
    // With priorities 10, 30 and 60 and a place of 25, the first part leaves 15 and the second
    // -15, so the second wins. The table must not be empty.
    int place = context.random.Next(sum);
    const auto* won = &parts.EntryAt(0).value;
    for (const auto& [index, part] : parts) {
        won = &part;
        if ((place -= part.priority) < 0)
            break;
    }
    const int prize = CAccountRules::GetWheelPrize(*won, request.bet, account.info.playerProgress.maxUnlockedChapter);
    // Stars belong to the wheel's state and aren't a currency, so they bypass Change. Of the other
    // parts, those that aren't SoftCurrency pay holy water.
    if (won->rewardType == Part::LuckyWheelStars)
        CAccount::Add(account.wheel.stars, prize);
    else
        account.Change(won->rewardType == Part::SoftCurrency ? ECurrencyType::Silver : ECurrencyType::HolyWater, prize,
                       Source::MenuLuckyWheel, changes);
    // The prize must be booked before this call, so that RenewWheel finds the new stars. The
    // totals below are read after it for the same reason: they include both the prize and the
    // renewal.
    response->data = WheelOf(account, context);
    response->finalRewardIndex = won->index;
    response->nexSoftCurrency = account.info.actualSoftCurrency;
    response->nexHolyWater = account.info.holyWater;
    response->nexLuckywheelStars = account.wheel.stars;
    response->nexLuckyWheelSpins = account.info.remainingLuckyWheelSpins;
    return response;
}

// The event ended while the player pressed the button. Its reward is already queued: return it now.
static Response GiveLastReward(CAccount& account) {
    // Refused if the reward is no longer among the unseen ones, for example because RewardSeen has
    // already credited it.
    CUnseenReward* reward = account.FindUnseen(account.wheel.lastReward);
    if (!reward)
        return Refuse();
    auto response = std::make_unique<CClaimRewardForLuckyWheelEventResponse>();
    response->reward = account.HandOut(*reward);
    return response;
}

static Response ClaimWheelEvent(CAccount& account, const CClaimRewardForLuckyWheelEventRequest& request,
                                SHitContext& context) {
    // Tested before the current event, because the client may still name the previous one. The
    // first condition keeps a negative index from matching a negative lastIndex.
    if (request.eventIndex >= 0 && request.eventIndex == account.wheel.lastIndex)
        return GiveLastReward(account);
    if (request.eventIndex != account.wheel.index || account.wheel.index < 0)
        return Refuse();
    const auto& event = CConfigGameValues::luckyWheel().GetEvent(account.wheel.index);
    // `>=` isn't required to be exact: surplus stars are carried over below.
    if (account.wheel.stars < event.requieredStars)
        return Refuse();
    auto response = std::make_unique<CClaimRewardForLuckyWheelEventResponse>();
    response->reward = Give(account, {event.reward}, Source::MenuLuckyWheel, context);
    // Takes the price off and starts the next event with the rest: 130 stars with 100 required
    // leave 30. This comes after Give, which needs the reward of the event just completed.
    BeginWheelEvent(account, account.wheel.stars - event.requieredStars, context);
    return response;
}

SERVES(GetWheel, SpinWheel, ClaimWheelEvent)

// --- Arena -----------------------------------------------------------------------------------------------------------

static bool EnterArena(CAccount& account, SHitContext& context) {
    // Renewal runs even for players who haven't reached the chapter; the result only tells the
    // caller whether to answer. It must precede any use of account.arena in a handler, or the
    // response might describe the previous season.
    CRewardBuilder uncollected = UncollectedRewards(account, context);
    RenewArena(account, uncollected, context);
    uncollected.Queue();
    return account.HasReached(EChapterId::Chapter3);
}

// Follows from the highest unlocked chapter on each call, so the league can change when the player
// gets further.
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
    // Computed for this moment: rivals gain trophies as the day passes, so the rank can drop
    // without the player doing anything. It is 0 without trophies.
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
    // BoardOf inserts this row as it is, so it must be complete. The player is online by
    // definition, as he has just sent the request.
    const CTransportLeaderboardPlayer player{.name = info.name,
                                             .trophies = info.trophies,
                                             .level = info.level,
                                             .avatarId = EAvatar::DefaultAvatar1,
                                             .avatarFrame = EAvatarFrame::DefaultFrame1,
                                             .chapter = info.playerProgress.maxUnlockedChapter,
                                             .isOnline = true};
    auto response = std::make_unique<CGetLeaderboardsDataResponse>();
    // Uses the same league, season end and clock as GetArena, so both responses are based on the
    // same rivals.
    Rivals::SBoard board = Rivals::BoardOf(LeagueOf(account), account.arena.end, context.now, player);
    response->players = std::move(board.players);
    response->playerPosition = board.place;
    return response;
}

// Doesn't renew the arena: it pays only what an earlier renewal has left in lastReward.
static Response ClaimSeason(CAccount& account, const CArenaRewardClaimRequest&, SHitContext& context) {
    if (account.arena.lastReward == ERewardId::None)
        return Refuse();
    auto response = std::make_unique<CArenaRewardClaimResponse>();
    // Reading and clearing lastReward in one step makes a repeated request end in the refusal
    // above.
    response->reward =
        Give(account, {std::exchange(account.arena.lastReward, ERewardId::None)}, Source::Arena, context);
    account.info.arenaInfo.reward = false;
    return response;
}

SERVES(GetArena, GetLeaderboard, ClaimSeason)
