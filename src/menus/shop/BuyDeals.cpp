// Daily deals. Their contents are credited immediately; several may wait for the server's response.
#include "account/CLocalUserInfo.h"
#include "app/IBattleHost.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CStatusBar.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/shop/CPurchaseConfirmMenu.h"
#include "menus/shop/CShopMenu.h"
#include "menus/shop/CVandDailyDeal.h"
#include "net/client/CServerHits.h"
#include "net/hits/CBuyDailyDealRequest.h"
#include "platform/core/Log.h"
#include "services/CAnalytics.h"
#include <algorithm>

using enum ECurrencyModificationSource;
using EFor = CPendingRequest::EFor;

// Looks at a running product purchase and a coming crate, but not at deals still waiting for their
// response, which is what lets several of them overlap.
void CShopMenu::button_DailyDeal(CVandDailyDeal& newDeal) {
    if (purchaseInProgress != EProductId::None || CRewardClaims::IsCrateComing())
        return;
    const auto* deal = Account().dailyDeals[newDeal.Guid()];
    if (!deal)
        return Log::Error("Attempting to buy nonexistent daily deal");
    if (!newDeal.canBuy())
        return;
    // Keeps the guid instead of the record, which can be replaced while the question is open.
    // BuyDailyDealStart looks the deal up again.
    auto buy = Bind(this, [this, guid = deal->Guid] { BuyDailyDealStart(guid); });
    CPurchaseConfirmMenu& question = CPurchaseConfirmMenu::Current();
    // The same number as Coins in button_BuyProduct, which passes it to the same parameter.
    constexpr int coinsBackground = 2;
    // A free deal skips the question. One without items is shown by its larger bonus, so 0 gold
    // and 500 silver display 500; one with items is shown by the first of them.
    if (newDeal.IsFree())
        buy();
    else if (deal->Items.empty())
        question.SetShopItem(deal->GoldPrice, deal->SilverPrice, buy, std::max(deal->GoldBonus, deal->SilverBonus),
                             coinsBackground, newDeal.Icon());
    else
        question.SetItem(deal->GoldPrice, deal->SilverPrice, buy, deal->Items.front().Count, deal->Items.front().Id);
}

// Runs once the player has agreed, which can be long after the press, so the card and the expiry
// are checked anew. A first purchase is finalized at once; each further one needs an ad.
void CShopMenu::BuyDailyDealStart(const std::string& guid) {
    const CVandDailyDeal* card = GetDailyDeal(guid);
    // Asked twice, now and after the ad, because the offers can expire while it plays. It also
    // tells the player why nothing was bought.
    auto isTooLate = [this] {
        if (OffersExpired())
            Explain("Menu.Shop.OfferExpired");
        return OffersExpired();
    };
    if (!card || isTooLate())
        return;
    if (card->Bought() <= 0)
        return BuyDailyDealFinalize(guid);
    // Stops only the way to an ad, since a first purchase has already been finalized above.
    if (card->ContinuesTaps())
        return;
    // Held by both callbacks, so it lasts until the host lets go of them, however the ad ends.
    const CPendingRequest ad(EFor::Deal); // blocks other purchases
    BattleHost().TryPlayRewarded(EAdSources::ShopDailyDeal,
                                 Bind(this,
                                      [this, ad, guid, isTooLate] {
                                          if (!isTooLate())
                                              BuyDailyDealFinalize(guid);
                                      }),
                                 [ad] {});
}

// Sends the request, then takes the price and credits the items without waiting.
// OnConfirmDailyDeal later puts the server's values in their place.
void CShopMenu::BuyDailyDealFinalize(const std::string& guid) {
    CLocalUserInfo& account = Account();
    auto* deal = account.dailyDeals[guid]; // the record may have been replaced during the ad
    CVandDailyDeal* card = GetDailyDeal(guid);
    if (!deal || !card)
        return;
    CPendingRequest(EFor::Deal)
        .Ask([guid](auto... ends) { Hits().BuyDailyDeal(guid, ends...); }, Bind<&CShopMenu::OnConfirmDailyDeal>(this),
             [] {});
    card->OnBuy();
    CStatusBar& statusBar = *CMainMenu::Instance()->StatusBar();
    if (deal->GoldPrice > 0)
        statusBar.SpendGold(deal->GoldPrice, ESpendGoldCoinsSource::MenuShopBuyDailyDealsItem, BuyDailyDeal);
    // Silver is paid as a negative increase: a price of 200 adds -200.
    if (deal->SilverPrice > 0)
        statusBar.IncreaseSilver(-deal->SilverPrice, false, BuyDailyDeal);
    for (const auto& item : deal->Items) {
        const CConfigStaticItem& table = CConfigGameValues::items();
        const auto* own = account.items[item.Id];
        // An item not owned yet takes the full count; an owned one takes only what it has room
        // for. With 10 parts and room for 4, 4 are added here, and any silver compensation comes
        // with the response.
        const int usable =
            own ? table.GetRemainingPartsCount(own->Level, table.GetRarityItem(item.Id), own->Parts) : item.Count;
        // The inner max keeps the upper bound from falling below 0, because std::clamp is
        // undefined when its bounds are reversed.
        account.items.AddItem(item.Id, std::clamp(item.Count, 0, std::max(usable, 0)));
    }
    // Counted before the shop is set up again, so that the refresh works with the new count.
    deal->BoughtCount++;
    SetDealsAndProducts();
}

// Replaces the values assumed at the purchase with the server's: the account's finals, the quests,
// and the level and parts of each item.
void CShopMenu::OnConfirmDailyDeal(const CBuyDailyDealResponse& response) {
    CLocalUserInfo& account = Account();
    CStatusBar& statusBar = *CMainMenu::Instance()->StatusBar();
    CAnalytics::ServerCurrencyChanged(response.analyticsData);
    account.SetFinals(response.newData);
    account.quests.Update(response.questsData);
    statusBar.Refresh();
    for (const STransportItem& item : response.newItemsData)
        account.items.TryUpdateItem(item.id, item.level, item.partsOnCurrentLevel);
    // Added on top of the finals set above; in the reverse order, SetFinals could overwrite it.
    if (response.compensation.softCurrency > 0)
        statusBar.IncreaseSilver(response.compensation.softCurrency, true, DailyDealCompensation);
}
