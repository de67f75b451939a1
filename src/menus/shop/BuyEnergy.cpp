// Energy for gold or for an ad.
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/IBattleHost.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CStatusBar.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/shop/CPurchaseConfirmMenu.h"
#include "menus/shop/CShopMenu.h"
#include "menus/shop/CVandStoreButton.h"
#include "net/hits/CValidatePurchaseEnergyForAdRequest.h"
#include "services/CAnalytics.h"
#include "services/CShop.h"

// Free energy is tested first, so its tooltip wins if the energy is also full. The size of the
// purchase plays no part: at 29 of 30 the check passes, at 30 of 30 it doesn't.
bool CShopMenu::CheckRoomForEnergy() {
    const CLocalUserInfo& account = Account();
    const char* why = account.EnergyIsFree()                       ? "Menu.Shop.Tooltip.EnergyIsFree"
                      : account.Energy() >= account.GetMaxEnergy() ? "Menu.Shop.Tooltip.EnergyMaxedOut"
                                                                   : nullptr;
    if (why)
        Explain(why);
    return !why;
}

// Room is checked before either way of paying, so nobody confirms a price or watches an ad only to
// learn that the energy is full.
void CShopMenu::BuyEnergy(const CVandStoreButton& card) {
    if (IsBusy() || !CheckRoomForEnergy())
        return;
    Transform* from = &card.GetTransform();
    const auto* product =
        dynamic_cast<const CProductInternalStore*>(CConfigGameValues::store().GetProduct(card.GetProductId()));
    // The product for an ad has no gold price to confirm and skips the question.
    if (product->id == EProductId::Energy5ForAd)
        return BuyEnergyForAd(from);
    // The question outlasts this call, and the card may be gone when it is answered. The start is
    // therefore kept as a Ref, while the product comes from the store configuration.
    CPurchaseConfirmMenu::Current().SetShopItem(
        product->hardCurrency, 0,
        Bind(this, [this, product, from = Ref<Transform>(from)] { BuyEnergyForGold(*product, from.Get()); }),
        Offers::ContentOf(*product).gains.energy, 0, card.Icon());
}

// Begin marks the purchase as running before the shop is called, and either callback closes it
// with End. Reversed, a purchase that ended inside the call would be marked as running afterwards.
void CShopMenu::BuyEnergyForGold(const CProductInternalStore& product, Transform* from) {
    Begin(product.id);
    CBaseGame::Instance()->Shop().BuyProductInternal(
        product.id, {.onServerValidation = Bind(this, [this](const CValidatePurchaseResponse*) { End(); }),
                     .onFail = Bind(this, [this] { End(); }),
                     .source = ECurrencyModificationSource::ShopBuyEnergy,
                     .starts = CRewardClaims::From(from)});
    // The price leaves the status bar right away, without waiting for the validation.
    CMainMenu::Instance()->StatusBar()->SpendGold(product.hardCurrency,
                                                  CAnalytics::ShopProductToSpendSource(product.id),
                                                  ECurrencyModificationSource::ShopBuyEnergy);
}

// Each way out has to reach End: a failed ad does so here, a failed request in OnEnergyAdComplete,
// and a successful one in OnValidateEnergyForAd.
void CShopMenu::BuyEnergyForAd(Transform* from) {
    IBattleHost& host = BattleHost();
    if (!host.IsRewardedReady())
        return Explain("Dialog.AdCantBeLoaded");
    Begin(EProductId::Energy5ForAd); // first, because an ad can fail inside the call
    host.TryPlayRewarded(EAdSources::ShopEnergyButton,
                         Bind(this, [this, start = Ref<Transform>(from)] { OnEnergyAdComplete(start.Get()); }),
                         Bind(this, [this] { End(); }));
}

// The purchase begun before the ad is still open here and stays so until the request is answered
// or fails. The energy flies meanwhile.
void CShopMenu::OnEnergyAdComplete(Transform* from) {
    CPendingRequest().Ask([](auto... ends) { Hits().ValidatePurchaseEnergyForAdRequest(ends...); },
                          Bind<&CShopMenu::OnValidateEnergyForAd>(this), Bind<&CShopMenu::End>(this));
    // Matches the amount in the name Energy5ForAd and serves the immediate display; the response
    // then brings the total that counts.
    constexpr int energy = 5;
    CTransportReward reward;
    reward.reward.energy = energy;
    CMainMenu::Instance()->ShowGains(reward, ECurrencyModificationSource::None, CRewardClaims::From(from));
}

// Sets the total instead of adding to it, so energy already shown isn't counted twice: with 12
// before and 5 shown, a newEnergy of 17 leaves 17.
void CShopMenu::OnValidateEnergyForAd(const CValidatePurchaseEnergyForAdResponse& response) {
    End();
    CLocalUserInfo& account = Account();
    account.SetFinalEnergy(response.newEnergy);
    account.remainingAds.Replace(response.remainingAds);
    account.quests.Update(response.modificatedQuests);
    // Last, so that the shop is set up with the purchase closed and the new number of remaining
    // ads.
    SetDealsAndProducts();
}
