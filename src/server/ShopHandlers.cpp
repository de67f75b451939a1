// Daily deals, free crates, energy and boosters, and the offerwall.
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBoosters.h"
#include "data/CConfigStaticDailyDeals.h"
#include "data/ids/ECurrencyType.h"
#include "net/hits/CActivateBoosterRequest.h"
#include "net/hits/CBuyDailyDealRequest.h"
#include "net/hits/CClaimAdRewardChestRequest.h"
#include "net/hits/CClaimFreeChestRequest.h"
#include "net/hits/COfferwallClaimRequest.h"
#include "net/hits/CValidatePurchaseEnergyForAdRequest.h"
#include "server/Quests.h"
#include <algorithm>

using namespace Server;
using Source = EServerCurrencyModificationSource;

// Looks the deal up by guid in the account's own list, so a guid that is no longer there is
// refused before anything changes. After the checks it charges the prices, adds the bonuses and
// credits the items, and fills the response from the account as it stands afterwards.
static Response BuyDailyDeal(CAccount& account, const CBuyDailyDealRequest& request, SHitContext&) {
    auto& deals = account.info.dailyDeals.deals;
    auto deal = std::ranges::find(deals, request.guid, &CTransportDailyDeal::guid);
    if (deal == deals.end())
        return Refuse();
    // The slot comes from the position in the list: the first deal has offset 0 and so slot 1, the
    // third has slot 3. Reordering the deals would therefore change which chapter unlocks them.
    const auto slot = static_cast<EDailyDealSlot>(deal - deals.begin() + 1);
    const bool isFree = deal->softCurrencyPrice == 0 && deal->hardCurrencyPrice == 0;
    if (!account.HasReached(CConfigGameValues::dailyDeals().GetDailyDealSlotUnlockChapter(slot)) ||
        deal->boughtsCount >= (isFree ? CAccountRules::freeDealsPerDay : 1))
        return Refuse();
    auto response = std::make_unique<CBuyDailyDealResponse>();
    CTransportAnalyticsData& changes = response->analyticsData.emplace();
    if (!account.Pay(ECurrencyType::Silver, deal->softCurrencyPrice, Source::DailyDeals, changes) ||
        !account.Pay(ECurrencyType::Gold, deal->hardCurrencyPrice, Source::DailyDeals, changes))
        return Refuse();
    account.Change(ECurrencyType::Silver, deal->softCurrencyBonus, Source::DailyDeals, changes);
    account.Change(ECurrencyType::Gold, deal->hardCurrencyBonus, Source::DailyDeals, changes);
    for (const STransportDailyDealItem& item : deal->items) {
        const STransportItemReward parts = PartsOf(account, item.id, item.count);
        CreditParts(account, item.id, parts, changes);
        response->compensation.softCurrency += parts.softCurrency;
        response->compensation.addedParts += parts.addedParts;
        response->compensation.compensatedParts += parts.compensatedParts;
        response->newItemsData.push_back(account.OwnItem(item.id));
    }
    // The old count is tested, then raised. The first claim sees 0 and adds no video, a later one
    // does. A paid deal is stopped at a count of 1 above, so only repeated free claims get here
    // with more than 0.
    if (deal->boughtsCount++ > 0)
        Count(account, EQuestId::RewardedVideosSeen);
    response->newData = account.Totals();
    response->questsData = ChangedQuests(account);
    return response;
}

static Response EnergyForAd(CAccount& account, const CValidatePurchaseEnergyForAdRequest&, SHitContext& context) {
    constexpr int energy = 5;
    // A refused ad ends the request before energy and quests are touched. The remaining ads in the
    // response are read after this call.
    if (!account.UseAd(EAdType::FreeEnergy, context.now))
        return Refuse();
    Count(account, EQuestId::RewardedVideosSeen);
    CAccount::Add(account.info.energy, energy);
    auto response = std::make_unique<CValidatePurchaseEnergyForAdResponse>();
    response->newEnergy = account.info.energy;
    response->modificatedQuests = ChangedQuests(account);
    response->remainingAds = account.info.remainingAds;
    return response;
}

static Response ClaimFreeChest(CAccount& account, const CClaimFreeChestRequest&, SHitContext& context) {
    if (account.info.nextFreeChestTime > context.now)
        return Refuse();
    // The wait is counted from this claim and not from the old time, so a player who comes late
    // doesn't collect several crates in a row.
    account.info.nextFreeChestTime = context.now + CAccount::freeCrateCooldown;
    auto response = std::make_unique<CClaimFreeChestResponse>();
    response->nextFreeChestTime = account.info.nextFreeChestTime;
    response->reward = Give(account, {ERewardId::FreeCrate}, Source::FreeChest, context);
    return response;
}

static Response ClaimAdRewardChest(CAccount& account, const CClaimAdRewardChestRequest&, SHitContext& context) {
    if (!account.UseAd(EAdType::RewardedCrate, context.now))
        return Refuse();
    // Counted before ChangedQuests is called, so that the progress can be part of the answer.
    Count(account, EQuestId::RewardedVideosSeen);
    auto response = std::make_unique<CClaimAdRewardChestResponse>();
    response->reward = Give(account, {ERewardId::AdRewardCrate}, Source::AdRewardCrate, context);
    response->quests = ChangedQuests(account);
    response->remainingAds = account.info.remainingAds;
    return response;
}

static Response ActivateBooster(CAccount& account, const CActivateBoosterRequest& request, SHitContext& context) {
    const CBoosterItem* booster = CConfigGameValues::boosters().GetBooster(request.boostId);
    if (!booster)
        return Refuse();
    auto response = std::make_unique<CActivateBoosterResponse>();
    CTransportAnalyticsData& changes = response->analyticsData.emplace();
    CTransportBoosters& boosters = *account.info.boosters;
    CTransportFreeBooster& freeBooster = *boosters.freeBooster;
    auto own = std::ranges::find(boosters.boosters, booster->Id, &CTransportBooster::boosterId);
    // insert may move the elements, so the iterator it returns replaces the old one. The new entry
    // starts with zeros, so a booster the account never had can't look as if it were running.
    if (own == boosters.boosters.end())
        own = boosters.boosters.insert(own, {booster->Id, 0, 0});
    auto isPaid = [&] {
        switch (request.claimType) {
        case EBoosterClaimType::Standard:
            return own->ownedCount-- > 0;
        case EBoosterClaimType::Free:
            // The id is compared first, so a request for another booster doesn't use up the free
            // one. exchange sets the flag and returns its old value, so a second claim gets true
            // and fails.
            return freeBooster.boosterId == booster->Id && !std::exchange(freeBooster.isClaimed, true);
        case EBoosterClaimType::ForHardCurrency:
            // Without the test for a positive cost, a booster that has no gold price could be had
            // for a payment of 0.
            return booster->HardCurrencyCost > 0 &&
                   account.Pay(ECurrencyType::Gold, booster->HardCurrencyCost, Source::BuyBooster, changes);
        case EBoosterClaimType::ForAd:
            Count(account, EQuestId::RewardedVideosSeen);
            return booster->OnlyPerVideo;
        case EBoosterClaimType::None:
            break;
        }
        return false;
    };
    // The time is checked first because isPaid changes the account: a booster that still runs must
    // be refused before anything is taken for it.
    if (own->expirationTime > context.now || !isPaid())
        return Refuse();
    own->expirationTime = context.now + booster->Duration;
    response->newHardCurrency = account.info.actualHardCurrency;
    response->modificatedBooster = *own;
    response->freeBooster = freeBooster;
    response->modificatedQuests = ChangedQuests(account);
    return response;
}

static Response ClaimOfferwall(CAccount& account, const COfferwallClaimRequest& request, SHitContext&) {
    auto& rewards = account.info.offerwall.rewards;
    auto reward = std::ranges::find(rewards, request.eventId, &CTransportOfferwallReward::eventId);
    if (reward == rewards.end())
        return Refuse();
    auto response = std::make_unique<COfferwallClaimResponse>();
    // Credits before the erase, which invalidates the iterator that the amount is read through.
    // Once erased, the same eventId is no longer found, so a repeated claim is refused.
    account.Change(ECurrencyType::Gold, reward->reward, Source::Offerwall, response->analyticsData.emplace());
    rewards.erase(reward);
    response->newHardCurrencyValue = account.info.actualHardCurrency;
    response->newOfferwallData = account.info.offerwall;
    return response;
}

SERVES(BuyDailyDeal, EnergyForAd, ClaimFreeChest, ClaimAdRewardChest, ActivateBooster, ClaimOfferwall)
