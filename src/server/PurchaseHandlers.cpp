// Purchases for gold and real money. Each receipt counts only once.
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "data/ids/ECurrencyType.h"
#include "net/hits/CBuyChampionRequest.h"
#include "net/hits/CValidatePurchaseRequest.h"
#include "platform/services/StoreToken.h"
#include "platform/storage/Json.h"
#include "server/CAccountStore.h"
#include "server/Periods.h"
#include "server/Quests.h"
#include <algorithm>

using namespace Server;
using Source = EServerCurrencyModificationSource;

namespace {
// Result of checking a receipt.
struct SReceipt {
    // Starts as a failure, so `return {}` in Check is a refusal.
    EErrorState error = EErrorState::InvalidPurchaseValidation;
    std::string transaction{};
    std::optional<std::string> response{}; // the earlier response, if this account has already redeemed it
};

// Accepts a receipt only if the token passes the store check, names exactly the requested product
// and hasn't been redeemed by another account. A receipt already redeemed by this account is still
// Ok, but carries the earlier response, and callers must test for it before giving anything.
SReceipt Check(std::string_view token, std::string_view product, SHitContext& context) {
    const std::optional<StoreToken> receipt = StoreToken::Check(token);
    // The empty product is excluded separately, since a receipt without a product would otherwise
    // match it.
    if (!receipt || receipt->product != product || product.empty())
        return {};
    const auto known = context.store->FindReceipt(receipt->transaction);
    if (known && known->account != context.account)
        return {};
    return {EErrorState::Ok, receipt->transaction, known ? std::optional(known->response) : std::nullopt};
}

// Without a price list, or without a price for this product, the total stays unchanged and the
// purchase continues.
void AddSpentMoney(CAccount& account, std::string_view product, const SHitContext& context) {
    if (const float* price = context.prices ? context.prices->Find(std::string(product)) : nullptr)
        account.info.realMoneySpendedForIaps += *price;
}

// --- Products --------------------------------------------------------------------------------------------------------

bool PayFor(CAccount& account, const CProductInternalStore& product, SHitContext& context,
            CTransportAnalyticsData& changes) {
    // Pays for products that need no receipt. False means that the product must not be given.
    switch (product.id) {
    case EProductId::Energy5ForAd: // uses a different request
        return false;
    case EProductId::LuckyWhhelForAd:
        Count(account, EQuestId::RewardedVideosSeen);
        return account.UseAd(EAdType::LuckyWheel, context.now);
    case EProductId::BestFreePackEver: {
        // Available once per account, and only in the Active prediction state. A missing flag
        // counts as not claimed.
        auto& flags = account.info.customPlayerData;
        auto flag = std::ranges::find(flags, ECustomPlayerData::BestFreePackEverClaimed, &CCustomPlayerData::id);
        if (account.info.churnPredictionState != EChurnPredictionState::Active || (flag != flags.end() && flag->value))
            return false;
        // `flag` is the end iterator here and can't be written through. Inserting may also move
        // the elements, so the returned iterator has to be used.
        if (flag == flags.end())
            flag = flags.insert(flag, {ECustomPlayerData::BestFreePackEverClaimed, false});
        flag->value = true;
        return true;
    }
    default:
        // Energy is charged only if the gold payment succeeded.
        return account.Pay(ECurrencyType::Gold, product.hardCurrency, Source::BuyFromShopForHardCurrency, changes) &&
               account.Pay(ECurrencyType::Energy, product.energyCost, Source::ShopReward, changes);
    }
}

// What a product gives besides its rewards.
void GivePoints(CAccount& account, EProductId id, CTransportAnalyticsData& changes) {
    CTransportUserInfo& info = account.info;
    const CAccountRules::SPoints points = CAccountRules::GetPointsOf(id);
    CAccount::Add(info.freeSkillPoints, points.skill);
    CAccount::Add(info.freePerkPoints, points.perk);
    // A premium pass also pays out the golden safe. The exchange empties it in the same step: a
    // safe of 300 adds 300 gold and is 0 afterwards, so a second pass can't pay the same gold
    // again.
    if (id == EProductId::BattlePassPremium || id == EProductId::BattlePassPremium_2) {
        info.battlePass->premiumEnabled = true;
        CAccount::Add(info.battlePass->purchasedBattlePassesCount, 1);
        account.Change(ECurrencyType::Gold, std::exchange(account.goldenSafe, 0), Source::GoldSafe, changes);
    }
}

// The first purchase of some packs is doubled. Returns true only once for each of them.
bool UseDoubling(CAccount& account, EProductId id) {
    constexpr auto& doubled = CConfigStaticStoreSortiment::offersWithDoubleRewardOnFirstPurchase;
    auto& used = account.info.purchaseOffersWithDoubleReward;
    // Products outside the list are never recorded, so `used` holds only packs whose doubling has
    // been spent.
    if (!Contains(doubled, id) || Contains(used, id))
        return false;
    used.push_back(id);
    return true;
}

// Used for new and repeated responses alike. A repeated one thereby reports the current ads and
// energy time instead of those stored with the receipt.
void AddAccountData(CValidatePurchaseResponse& response, const CAccount& account) {
    response.remainingAds = account.info.remainingAds;
    response.lastEnergyTickTime = account.info.lastEnergyTickTime;
}

// Repeats the earlier response. Its reward is included only if the player hasn't seen it yet.
Response RepeatResponse(CAccount& account, const std::string& text) {
    // Starts from the stored text and calls neither GivePoints nor Give, so points and rewards
    // aren't granted anew.
    auto response = std::make_unique<CValidatePurchaseResponse>();
    if (!Json::Fill(*response, text))
        return Refuse();
    if (response->rewards) {
        // The reward is found by the guid in the stored response. If it is no longer among the
        // unseen ones, it is taken out of the answer.
        CUnseenReward* reward = account.FindUnseen(response->rewards->guid);
        response->rewards = reward ? std::optional(account.HandOut(*reward)) : std::nullopt;
    }
    AddAccountData(*response, account);
    return response;
}

// Payment is settled first, by receipt or from the account, and everything after that is the same
// for both kinds of product. The finished response is stored with the receipt, so that a repeated
// request can be answered from it.
Response ValidatePurchase(CAccount& account, const CValidatePurchaseRequest& request, SHitContext& context) {
    const auto& products = CConfigGameValues::store().Products;
    const auto* row = products.Find(request.productId);
    if (!row)
        return Refuse();
    const CProductBase& product = **row;
    auto response = std::make_unique<CValidatePurchaseResponse>();
    CTransportAnalyticsData& changes = response->analyticsData.emplace();
    SReceipt receipt;
    // The type of the product decides how it is paid. Anything that isn't a store product must be
    // an internal one, because the reference cast in the other branch throws otherwise.
    if (auto* sold = dynamic_cast<const CProductStore*>(&product)) {
        receipt = Check(request.token, sold->productId, context);
        if (receipt.error != EErrorState::Ok)
            return Refuse(receipt.error);
        // Must come before the money is added and anything is given, or a resent receipt would
        // count again.
        if (receipt.response)
            return RepeatResponse(account, *receipt.response);
        AddSpentMoney(account, sold->productId, context);
    } else if (!PayFor(account, dynamic_cast<const CProductInternalStore&>(product), context, changes)) {
        return Refuse();
    }

    GivePoints(account, product.id, changes);
    // Recorded before RenewOffers, which thus already sees the purchase when it decides what may
    // be offered.
    if (product.specialOfferType == ESpecialOfferType::OneTime)
        account.boughtProducts.push_back(product.id);
    std::erase_if(account.info.avalibleSpecialOffers,
                  [&](const CTransportSpecialOffer& offer) { return offer.productId == product.id; });
    RenewOffers(account, context.now);
    std::vector<ERewardId> rewards = product.rewards;
    // Empty reward slots are dropped, so a product that consists only of points gets no reward
    // record.
    std::erase(rewards, ERewardId::None);
    // UseDoubling marks the pack as used, so it is asked only when there is a reward and the
    // request allows doubling. Otherwise the first purchase would be spent without effect.
    if (!rewards.empty())
        response->rewards = Give(account, rewards, Source::ShopReward, context,
                                 request.allowFirstPurchaseModificator && UseDoubling(account, product.id) ? 2 : 1);
    response->modificatedQuests = ChangedQuests(account);
    AddAccountData(*response, account);
    // Written last, because the stored text is what a repeat returns; fields set later would be
    // missing from it. Products paid from the account have no transaction and skip this.
    if (!receipt.transaction.empty() &&
        !context.store->AddReceipt(receipt.transaction, {context.account, Json::Write(*response)}))
        return Refuse();
    return response;
}

// --- Champions -------------------------------------------------------------------------------------------------------

Response BuyChampion(CAccount& account, const CBuyChampionRequest& request, SHitContext& context) {
    const CChampionData* champion = CConfigGameValues::champions()[request.id];
    if (!champion)
        return Refuse();
    auto response = std::make_unique<CBuyChampionResponse>();
    CTransportAnalyticsData& changes = response->analyticsData.emplace();
    const CChampionPrice& price = champion->price;
    // Premium champions are paid with a receipt, others with gold and silver.
    if (price.IsPremium()) {
        const SReceipt receipt = Check(request.purchasePayload.value_or(""), price.storeProductId, context);
        if (receipt.error != EErrorState::Ok)
            return Refuse(receipt.error);
        // A known receipt is not refused: it skips the bookkeeping and continues, so the player
        // gets the champion's data again. Only the presence of the earlier response matters here,
        // not its text.
        if (!receipt.response) {
            AddSpentMoney(account, price.storeProductId, context);
            if (!context.store->AddReceipt(receipt.transaction, {context.account, ""}))
                return Refuse();
        }
    } else if (account.HasChampion(champion->id) || !account.HasReached(champion->unlockChapter) ||
               !account.Pay(ECurrencyType::Gold, price.hardCurrency, Source::BuyChampions, changes) ||
               !account.Pay(ECurrencyType::Silver, price.softCurrency, Source::BuyChampions, changes)) {
        // The conditions run from left to right, so a champion that is owned or still locked is
        // refused before any currency is taken.
        return Refuse();
    }
    // Prevents a duplicate when a receipt is repeated, and guarantees that the lookup below finds
    // an entry.
    if (!account.HasChampion(champion->id))
        account.info.champions.push_back({champion->id, 0});
    response->newData = *account.FindChampion(champion->id);
    // Totals after the payment, not the price.
    response->softCurrency = account.info.actualSoftCurrency;
    response->hardCurrency = account.info.actualHardCurrency;
    return response;
}
} // namespace

SERVES(ValidatePurchase, BuyChampion)
