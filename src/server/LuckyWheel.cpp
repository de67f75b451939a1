// The lucky wheel: its events and its requests.
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticLuckyWheel.h"
#include "data/CSubtractiveRandom.h"
#include "data/ids/ECurrencyType.h"
#include "net/hits/CClaimRewardForLuckyWheelEventRequest.h"
#include "net/hits/CGetLuckywheelDataRequest.h"
#include "net/hits/CLuckyWheelSpinRequest.h"
#include "server/Periods.h"
#include "server/RollIndex.h"

using namespace Server;
using Source = EServerCurrencyModificationSource;

// --- Events ----------------------------------------------------------------------------------------------------------

static void BeginWheelEvent(CAccount& account, int stars, SHitContext& context) {
    // Rolls the next event and replaces the account's wheel with it, including the record of the
    // last event. The stars passed in are what the player starts with.
    const auto& events = CConfigGameValues::luckyWheel().luckyWheelEvents;
    std::vector<int> weights;
    for (size_t i = 0; i < events.size(); i++) {
        // The current event gets weight 0, so that another one follows it. It keeps its place in
        // the list because the rolled index must also be valid for events.
        const bool isOpen = static_cast<int>(i) != account.wheel.index && account.HasReached(events[i].minChapter);
        weights.push_back(isOpen ? events[i].priority : 0);
    }
    const size_t next = RollIndex(weights, [&](int sum) { return context.random.Next(sum); });
    account.wheel = {static_cast<int>(next), stars, -1, {}};
    account.info.luckyWheelEventExpirationTime = context.now + events[next].timeLimitInSecs;
}

// Does nothing while the event is running. Once it has ended, too few stars are lost and the next
// event starts at 0. Enough stars earn the reward, and the surplus moves on: with 130 stars and
// 100 required, the next event starts with 30.
void Server::RenewWheel(CAccount& account, CRewardBuilder& uncollected, SHitContext& context) {
    // A copy, because BeginWheelEvent overwrites the account's wheel while the old index and stars
    // are still needed.
    const CWheelEvent before = account.wheel;
    if (before.index < 0)
        return BeginWheelEvent(account, 0, context);
    const auto& event = CConfigGameValues::luckyWheel().GetEvent(before.index);
    if (account.ends.Correct(EEndTime::WheelEvent, account.info.luckyWheelEventExpirationTime, context.now,
                             context.now + event.timeLimitInSecs) > context.now)
        return;
    if (before.stars < event.requieredStars)
        return BeginWheelEvent(account, 0, context);
    uncollected.Add(event.reward);
    BeginWheelEvent(account, before.stars - event.requieredStars, context);
    // Must follow BeginWheelEvent, which clears both fields. They let GiveLastReward find the pack
    // if the game claims the ended event late.
    account.wheel.lastIndex = before.index;
    account.wheel.lastReward = uncollected.PackId();
}

// --- Requests --------------------------------------------------------------------------------------------------------

static void Renew(CAccount& account, SHitContext& context) {
    // RenewWheel only adds to the builder; the reward of an ended event is queued at the end,
    // here.
    CRewardBuilder uncollected = UncollectedRewards(account, context);
    RenewWheel(account, uncollected, context);
    uncollected.Queue();
}

static CTransportLuckyWheelData WheelOf(const CAccount& account) {
    return {account.info.luckyWheelEventExpirationTime, account.wheel.index, account.wheel.stars,
            account.info.remainingLuckyWheelSpins};
}

static Response GetWheel(CAccount& account, const CGetLuckywheelDataRequest&, SHitContext& context) {
    auto response = std::make_unique<CGetLuckywheelDataResponse>();
    Renew(account, context);
    response->data = WheelOf(account);
    return response;
}

static Response SpinWheel(CAccount& account, const CLuckyWheelSpinRequest& request, SHitContext& context) {
    using Part = CConfigStaticLuckyWheel::ELuckyWheelPartType;
    auto response = std::make_unique<CLuckyWheelSpinResponse>();
    CTransportAnalyticsData& changes = response->analyticsData.emplace();
    // The bet is checked before Pay, so a bet that isn't on the list takes no spins.
    if (!Contains(CAccountRules::wheelBets, request.bet) ||
        !account.Pay(ECurrencyType::WheelSpins, request.bet, Source::MenuLuckyWheel, changes))
        return Refuse();
    Renew(account, context); // before the spin, or an event that has just ended would take the stars with it
    const auto& parts = CConfigGameValues::luckyWheel().luckyWheelParts;
    std::vector<int> weights;
    for (const auto& [index, part] : parts)
        weights.push_back(part.priority);
    // The rolled number is a position in the table, not a key, so the weights must be collected in
    // the table's own order.
    const auto& won = parts.EntryAt(RollIndex(weights, [&](int sum) { return context.random.Next(sum); })).value;
    const int prize = CAccountRules::GetWheelPrize(won, request.bet, account.info.playerProgress.maxUnlockedChapter);
    // Stars belong to the event and go to the wheel. Of the other parts, soft currency pays silver
    // and the rest pay holy water.
    if (won.rewardType == Part::LuckyWheelStars)
        CAccount::Add(account.wheel.stars, prize);
    else
        account.Change(won.rewardType == Part::SoftCurrency ? ECurrencyType::Silver : ECurrencyType::HolyWater, prize,
                       Source::MenuLuckyWheel, changes);
    // Read after the prize is added, so that the game gets the new number of stars.
    response->data = WheelOf(account);
    response->finalRewardIndex = won.index;
    response->nexSoftCurrency = account.info.actualSoftCurrency;
    response->nexHolyWater = account.info.holyWater;
    response->nexLuckywheelStars = account.wheel.stars;
    response->nexLuckyWheelSpins = account.info.remainingLuckyWheelSpins;
    return response;
}

// The event ended while the player pressed the button. Its reward is already queued: return it now.
static Response GiveLastReward(CAccount& account) {
    // The pack is looked up by the id that RenewWheel noted. If it isn't found, there is nothing
    // to hand out and the claim is refused.
    CUnseenReward* reward = account.FindUnseen(account.wheel.lastReward);
    if (!reward)
        return Refuse();
    auto response = std::make_unique<CClaimRewardForLuckyWheelEventResponse>();
    response->reward = account.HandOut(*reward);
    return response;
}

static Response ClaimWheelEvent(CAccount& account, const CClaimRewardForLuckyWheelEventRequest& request,
                                SHitContext& context) {
    // Covers a claim for the event before the current one. The check for negative numbers is
    // needed because lastIndex is -1 when there is none, and a request with -1 would match it.
    if (request.eventIndex >= 0 && request.eventIndex == account.wheel.lastIndex)
        return GiveLastReward(account);
    // A negative index means that no event has begun yet.
    if (request.eventIndex != account.wheel.index || account.wheel.index < 0)
        return Refuse();
    const auto& event = CConfigGameValues::luckyWheel().GetEvent(account.wheel.index);
    if (account.wheel.stars < event.requieredStars)
        return Refuse();
    auto response = std::make_unique<CClaimRewardForLuckyWheelEventResponse>();
    response->reward = Give(account, {event.reward}, Source::MenuLuckyWheel, context);
    // Starts the next event at once and keeps the surplus stars. It also resets lastIndex, so
    // repeating the same claim is refused instead of paid twice.
    BeginWheelEvent(account, account.wheel.stars - event.requieredStars, context);
    return response;
}

SERVES(GetWheel, SpinWheel, ClaimWheelEvent)
