/*
 * Works out what products contain and which of them can be offered now, from the config tables and
 * the player's account. ContentOf gathers the rewards of a product into currencies and a crate,
 * with the doubling decided by IsDoubled when the caller gives no chapter. The Find functions
 * append to the caller's list without clearing it, and FindPacks and FindGuns then sort the whole
 * list. A list given to FindGuns may therefore hold only ids of special offers.
 */
#include "menus/shop/Offers.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticRewards.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "data/ids/EChapterId.h"
#include "data/ids/EItemId.h"
#include "net/records/Currencies.h"
#include "platform/services/StoreProduct.h"
#include "platform/text/Format.h"
#include "platform/ui/Text.h"
#include "services/CCloudServices.h"
#include "services/CPurchasing.h"
#include "services/CRemoteConfigValue.h"
#include "services/ERemoteConfigKeys.h"
#include <algorithm>

using Reward = CConfigStaticRewards::CRewardConstant;

int Offers::SContent::Coins() const {
    int most = 0;
    // The largest single amount, not the sum: 100 of one currency and 500 of another give 500, and
    // a product without currencies gives 0.
    for (const SCurrency& one : Currencies())
        most = std::max(most, gains.*one.reward);
    return most;
}

Offers::SContent Offers::ContentOf(const CProductBase& product, EChapterId chapter, int times) {
    SContent content;
    for (ERewardId id : product.rewards) {
        if (id == ERewardId::None)
            continue;
        const auto& row = CConfigGameValues::rewards()[id];
        // Only the first reward that isn't a plain pack is kept as the crate; packs add up,
        // wherever they stand in the list.
        if (const auto* pack = dynamic_cast<const Reward*>(&row))
            AddPack(content.gains, *pack, chapter, times);
        else if (content.crate == ERewardId::None)
            content.crate = id;
    }
    return content;
}

Offers::SContent Offers::ContentOf(const CProductBase& product) {
    return ContentOf(product, Account().MaxReachedChapter(), IsDoubled(product.id) ? 2 : 1);
}

bool Offers::IsDoubled(EProductId product) {
    // One failed condition is enough to end the doubling, so turning the remote value off also
    // takes the bonus from players who haven't used it yet.
    return Contains(CConfigStaticStoreSortiment::offersWithDoubleRewardOnFirstPurchase, product) &&
           !Contains(Account().BoughtDoubleProducts, product) &&
           CCloudServices::Value(ERemoteConfigKeys::AbtestHardCurrencyBonus).BoolValue;
}

bool Offers::ShowStorePrice(Text& text, std::string_view storeId) {
    const StoreProduct* product = CBaseGame::Instance()->Purchasing().GetProductMetadata(storeId);
    text.SetText(product ? Format("{0} {1}", static_cast<float>(product->price), product->currency) : "???");
    return product;
}

std::string Offers::TitleOf(EProductId product) {
    return CTranslation::Instance()->GetText(Format("Menu.Shop.ProductTitle.{0}", static_cast<int>(product)));
}

std::string Offers::ChapterText(EChapterId chapter) {
    return Format("{0} {1}", CTranslation::Instance()->GetText("Menu.Shop.ChapterVariant"), static_cast<int>(chapter));
}

// The id must belong to a special offer in the store, since the result is used without a null
// check.
static const CProductSpecialOffer& GunOffer(int id) {
    return dynamic_cast<const CProductSpecialOffer&>(
        *CConfigGameValues::store().GetProduct(static_cast<EProductId>(id)));
}

CConfigStaticRewardsBase::CGuarantedItem Offers::GunOf(const CProductBase& product) {
    const auto* pack = dynamic_cast<const Reward*>(&CConfigGameValues::rewards()[product.rewards.front()]);
    // The weapon has to be the first guaranteed item of the product's first reward; later rewards
    // aren't searched.
    Require(pack && !pack->guarantedItems.empty(), "A weapon's offer holds no weapon");
    return pack->guarantedItems.front();
}

const CProductStore& Offers::PackOf(EProductId product) {
    const auto* pack = dynamic_cast<const CProductStore*>(CConfigGameValues::store().GetProduct(product));
    Require(pack, "Store product was not found");
    return *pack;
}

void Offers::FindPacks(bool (*isOne)(EProductId), std::vector<int>& products) {
    for (const auto& [id, offer] : Account().specialOffers.offers)
        if (isOne(id))
            products.push_back(static_cast<int>(id));
    std::ranges::sort(products);
}

void Offers::FindGuns(EChapterId chapter, const std::function<bool(EItemId)>& owns, std::vector<int>& products) {
    for (EProductId id : CConfigGameValues::store().PremiumGuns) {
        const CProductSpecialOffer& offer = GunOffer(static_cast<int>(id));
        // Both limits are inclusive: an offer from chapter 3 to 5 appears in 3, 4 and 5. Without a
        // maximum it stays from 3 on.
        if (chapter >= offer.minChapter && (!offer.maxChapter || chapter <= *offer.maxChapter) &&
            !owns(GunOf(offer).item))
            products.push_back(static_cast<int>(id));
    }
    std::ranges::sort(products, [](int a, int b) {
        const EChapterId from = GunOffer(a).minChapter, other = GunOffer(b).minChapter;
        // Equal chapters fall back to the id, which keeps the order the same on each call. Ids 10,
        // 11 and 12 with first chapters 2, 5 and 5 become 11, 12, 10.
        return from != other ? from > other : a < b;
    });
}

void Offers::FindChampions(EChapterId chapter, const std::function<bool(EChampionId)>& owns,
                           std::vector<int>& champions) {
    // Up to and including chapter 2 no champion is offered, even one whose own unlock chapter has
    // been reached.
    if (chapter <= EChapterId::Chapter2)
        return;
    for (const auto& [id, champion] : CConfigGameValues::champions().db)
        if (champion->price.IsPremium() && !owns(id) && champion->unlockChapter <= chapter)
            champions.push_back(static_cast<int>(id));
}
