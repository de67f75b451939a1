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

static Response BuyDailyDeal(CAccount& account, const CBuyDailyDealRequest& request, SHitContext&) {
    auto& deals = account.info.dailyDeals.deals;
    auto deal = std::ranges::find(deals, request.guid, &CTransportDailyDeal::guid);
    if (deal == deals.end())
        return Refuse();
    const auto slot = static_cast<EDailyDealSlot>(deal - deals.begin() + 1);
    const bool isFree = deal->softCurrencyPrice == 0 && deal->hardCurrencyPrice == 0;
    if (!account.HasReached(CConfigGameValues::dailyDeals().GetDailyDealSlotUnlockChapter(slot)) ||
        deal->boughtsCount >= (isFree ? CAccountRules::freeGiftsPerDay : 1))
        return Refuse();
    auto answer = std::make_unique<CBuyDailyDealResponse>();
    CTransportAnalyticsData& changes = answer->analyticsData.emplace();
    if (!account.Pay(ECurrencyType::Silver, deal->softCurrencyPrice, Source::DailyDeals, changes) ||
        !account.Pay(ECurrencyType::Gold, deal->hardCurrencyPrice, Source::DailyDeals, changes))
        return Refuse();
    account.Change(ECurrencyType::Silver, deal->softCurrencyBonus, Source::DailyDeals, changes);
    account.Change(ECurrencyType::Gold, deal->hardCurrencyBonus, Source::DailyDeals, changes);
    for (const STransportDailyDealItem& item : deal->items) {
        const STransportItemReward parts = PartsOf(account, item.id, item.count);
        CreditParts(account, item.id, parts, changes);
        answer->compensation.softCurrency += parts.softCurrency;
        answer->compensation.addedParts += parts.addedParts;
        answer->compensation.compensatedParts += parts.compensatedParts;
        answer->newItemsData.push_back(account.OwnItem(item.id));
    }
    if (deal->boughtsCount++ > 0)
        Count(account, EQuestId::RewardedVideosSeen);
    answer->newData = account.Totals();
    answer->questsData = ChangedQuests(account);
    return answer;
}

static Response EnergyForAd(CAccount& account, const CValidatePurchaseEnergyForAdRequest&, SHitContext& context) {
    constexpr int energy = 5;
    if (!account.UseAd(EAdType::FreeEnergy, context.now))
        return Refuse();
    Count(account, EQuestId::RewardedVideosSeen);
    CAccount::Add(account.info.energy, energy);
    auto answer = std::make_unique<CValidatePurchaseEnergyForAdResponse>();
    answer->newEnergy = account.info.energy;
    answer->modificatedQuests = ChangedQuests(account);
    answer->remainingAds = account.info.remainingAds;
    return answer;
}

static Response ClaimFreeChest(CAccount& account, const CClaimFreeChestRequest&, SHitContext& context) {
    if (account.info.nextFreeChestTime > context.now)
        return Refuse();
    account.info.nextFreeChestTime = context.now + CAccount::freeCratePause;
    auto answer = std::make_unique<CClaimFreeChestResponse>();
    answer->nextFreeChestTime = account.info.nextFreeChestTime;
    answer->reward = Give(account, {ERewardId::FreeCrate}, Source::FreeChest, context);
    return answer;
}

static Response ClaimAdRewardChest(CAccount& account, const CClaimAdRewardChestRequest&, SHitContext& context) {
    if (!account.UseAd(EAdType::RewardedCrate, context.now))
        return Refuse();
    Count(account, EQuestId::RewardedVideosSeen);
    auto answer = std::make_unique<CClaimAdRewardChestResponse>();
    answer->reward = Give(account, {ERewardId::AdRewardCrate}, Source::AdRewardCrate, context);
    answer->quests = ChangedQuests(account);
    answer->remainingAds = account.info.remainingAds;
    return answer;
}

static Response ActivateBooster(CAccount& account, const CActivateBoosterRequest& request, SHitContext& context) {
    const CBoosterItem* booster = CConfigGameValues::boosters().GetBooster(request.boostId);
    if (!booster)
        return Refuse();
    auto answer = std::make_unique<CActivateBoosterResponse>();
    CTransportAnalyticsData& changes = answer->analyticsData.emplace();
    CTransportBoosters& boosters = *account.info.boosters;
    CTransportFreeBooster& gift = *boosters.freeBooster;
    auto own = std::ranges::find(boosters.boosters, booster->Id, &CTransportBooster::boosterId);
    if (own == boosters.boosters.end())
        own = boosters.boosters.insert(own, {booster->Id, 0, 0});
    auto isPaid = [&] {
        switch (request.claimType) {
        case EBoosterClaimType::Standard:
            return own->ownedCount-- > 0;
        case EBoosterClaimType::Free:
            return gift.boosterId == booster->Id && !std::exchange(gift.isClaimed, true);
        case EBoosterClaimType::ForHardCurrency:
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
    if (own->expirationTime > context.now || !isPaid())
        return Refuse();
    own->expirationTime = context.now + booster->Duration;
    answer->newHardCurrency = account.info.actualHardCurrency;
    answer->modificatedBooster = *own;
    answer->freeBooster = gift;
    return answer;
}

static Response ClaimOfferwall(CAccount& account, const COfferwallClaimRequest& request, SHitContext&) {
    auto& rewards = account.info.offerwall.rewards;
    auto reward = std::ranges::find(rewards, request.eventId, &CTransportOfferwallReward::eventId);
    if (reward == rewards.end())
        return Refuse();
    auto answer = std::make_unique<COfferwallClaimResponse>();
    account.Change(ECurrencyType::Gold, reward->reward, Source::Offerwall, answer->analyticsData.emplace());
    rewards.erase(reward);
    answer->newHardCurrencyValue = account.info.actualHardCurrency;
    answer->newOfferwallData = account.info.offerwall;
    return answer;
}

SERVES(BuyDailyDeal, EnergyForAd, ClaimFreeChest, ClaimAdRewardChest, ActivateBooster, ClaimOfferwall)
