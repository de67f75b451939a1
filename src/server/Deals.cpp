// The shop's personal offers: daily deals and time-limited packs.
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/CConfigStaticDailyDeals.h"
#include "data/CConfigStaticRewards.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "data/TutorialSteps.h"
#include "data/ids/EItemId.h"
#include "server/Periods.h"
#include <algorithm>

// For players who have all parts: silver for upgrades, 25 % more than in the shop's packs.
static CTransportDailyDeal SilverForGold(EChapterId chapter, int gold) {
    constexpr int silverForOne = 20;
    CTransportDailyDeal deal;
    deal.hardCurrencyPrice = gold;
    deal.softCurrencyBonus = CConfigStaticBasicValues::GetBalancedSoftCurrency(chapter, gold * silverForOne);
    return deal;
}

// Returns seven deals: a free one first, then one for each of the six rarities set for the
// chapter. Item deals at odd indexes cost silver, those at even indexes gold.
std::vector<CTransportDailyDeal> Server::RollDeals(const CAccount& account, SHitContext& context) {
    const EChapterId chapter = account.info.playerProgress.maxUnlockedChapter;
    const auto& table = CConfigGameValues::dailyDeals();
    const auto& crate = CConfigGameValues::rewards()[chapter];
    std::vector<CTransportDailyDeal> deals(1);
    // Counts days since 1970, so the free deal changes at midnight UTC. Day 20001 is divisible by
    // 3 and gives gold; days 20002 and 20003 give silver.
    if (constexpr int gold = 10; context.now / 86400 % 3 == 0)
        deals[0].hardCurrencyBonus = gold;
    else
        deals[0].softCurrencyBonus =
            CConfigStaticBasicValues::GetBalancedSoftCurrency(chapter, Roll(crate.softCurrencyBonus, context.random));

    const CDailyDealsInChapter& offers = table.dailyDealInChapter.At(chapter);
    std::vector<EItemId> rolled;
    for (ERarity rarity : {offers.secondOffer, offers.thirthOffer, offers.fourthOffer, offers.fifthOffer,
                           offers.sixthOffer, offers.sevenththOffer}) {
        const auto* item = FindUsefulItem(account, rarity, EItemType::All, rolled, context);
        rolled.push_back(item->id);
        if (PartsLeft(account, *item) == 0) {
            constexpr int step = 25;
            // The size before the push is the index of the new deal, so later ones are larger:
            // index 1 costs 25 gold for a base of 500 silver, index 6 costs 150 gold for 3000.
            deals.push_back(SilverForGold(chapter, step * static_cast<int>(deals.size())));
            continue;
        }
        // Priced by the rarity of the item found, which needn't be the one asked for.
        const auto& price = table.itemPriceByRarity.At(item->rarity);
        const bool isForSilver = deals.size() % 2 == 1;
        // Limit the gold price to what players can save up.
        constexpr int draws = 6, enoughGold = 150;
        int count = 0;
        // A silver deal adds up six draws. A gold deal stops once its price reaches 150: at 20
        // gold a part and 3 parts a draw, it goes 60, 120, 180 and ends with 9 parts. The last
        // draw may thus exceed the limit.
        for (int i = 0; i < draws && (isForSilver || count * price.hardCurrency < enoughGold); i++)
            count += Roll({crate.GetMinCards(), crate.GetMaxCards()}, context.random);
        CTransportDailyDeal& deal = deals.emplace_back();
        deal.items = {{item->id, count}};
        deal.softCurrencyPrice = isForSilver ? count * price.softCurrency : 0;
        deal.hardCurrencyPrice = isForSilver ? 0 : count * price.hardCurrency;
    }
    for (CTransportDailyDeal& deal : deals)
        deal.guid = CAccount::NewId();
    return deals;
}

// Offered one after the other, each for a day; the first one only once.
static constexpr EProductId bonusPacks[] = {EProductId::StarterBonusPack, EProductId::HolyWaterBonusPack,
                                            EProductId::LuckyWheelsBonusPack, EProductId::SilverCoinsBonusPack,
                                            EProductId::BestValueOfGoldCoins};

// Builds the list anew from three sources: special offers whose conditions hold now, offers that
// are still running, and the next bonus pack if it is due. What isn't pushed to the new list
// disappears.
void Server::RenewOffers(CAccount& account, int64_t now) {
    const auto& store = CConfigGameValues::store();
    CTransportUserInfo& info = account.info;
    auto isBought = [&](EProductId id) { return Contains(account.boughtProducts, id); };
    std::vector<CTransportSpecialOffer> open;
    for (const CProductSpecialOffer* offer : store.SpecialOffers)
        if (account.HasReached(offer->minChapter) && !isBought(offer->id) &&
            std::ranges::all_of(offer->requieredBoughtProducts, isBought) &&
            (!offer->maxChapter || info.playerProgress.maxUnlockedChapter <= *offer->maxChapter))
            open.push_back({offer->id, -1});

    for (CTransportSpecialOffer& offer : info.avalibleSpecialOffers) {
        const auto* pack = dynamic_cast<const CProductSpecialOffer*>(store.GetProduct(offer.productId));
        // The cast yields null if the product is no longer a special offer, which drops the entry.
        // The product id goes along because several offers share the same kind of end time.
        if (pack && account.ends.Correct(EEndTime::Offer, offer.expirationTime, now, now + pack->limitToPurchaseInSecs,
                                         static_cast<int>(offer.productId)) > now)
            open.push_back(offer);
    }
    constexpr int64_t apart = 2 * 86400;
    // The two days count from the start of one pack to the earliest start of the next, however
    // long the pack itself is open.
    if (HasCompleted(info.tutorialState, tutorialSteps.back()) &&
        account.ends.Correct(EEndTime::BonusPack, account.bonusPackTime, now, now + apart) <= now) {
        const EProductId id = bonusPacks[account.bonusPack];
        const auto& pack = dynamic_cast<const CProductSpecialOffer&>(*store.GetProduct(id));
        open.push_back({id, now + pack.limitToPurchaseInSecs});
        account.bonusPackTime = now + apart;
        // The index runs 0, 1, 2, 3, 4, 1, 2 and so on, skipping the starter pack after the first
        // round.
        account.bonusPack = account.bonusPack + 1 < static_cast<int>(std::size(bonusPacks)) ? account.bonusPack + 1 : 1;
    }
    // Replaced at the end, because the second loop still reads the old list.
    info.avalibleSpecialOffers = std::move(open);
}
