/*
 * Runs the shop page: wires up its cards once, then redraws them from the account when the page
 * opens, the account is refreshed by the server, the language changes or the deals' countdown
 * expires. Refresh starts the countdown before it redraws the cards and overlays, because both ask
 * whether the deals are over. Offers that react to visibility are also told when the page opens
 * and closes. IsBusy combines this page's own purchase with those running elsewhere, so that
 * purchases can be kept apart.
 */
#include "menus/shop/CShopMenu.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "data/CValueFormatter.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/daily/CTreasureMapShopButton.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CStatusBar.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/shop/CBestFreePackEver.h"
#include "menus/shop/CChampionOffer.h"
#include "menus/shop/CExpirationMenuOverlay.h"
#include "menus/shop/CFreeCrateBase.h"
#include "menus/shop/CGoldOffers.h"
#include "menus/shop/CLocationsPackOffer.h"
#include "menus/shop/CSpecialGunOffer.h"
#include "menus/shop/CVandDailyDeal.h"
#include "menus/shop/CVandStoreAdButton.h"
#include "platform/ui/Button.h"
#include "platform/ui/Text.h"
#include "services/ads/CAdsManagerVq.h"
#include <algorithm>

DESCRIBE(CShopMenu, CVandScrollTabContent)
    FIELDS(currencyButtons, chestButtons, dailyDealButtons, energyForAd, energy25ForGold, energy5ForGold, freeCrate,
           crateForAd, locationsPack, bestFreePackEver, specialGun, championOffer, treasureMapButton, goldOffers,
           dealsTimer, expirationOverlays, adsActive)
    ATTRIBUTES(NEEDED(freeCrate, crateForAd, locationsPack, bestFreePackEver, specialGun, championOffer,
                      treasureMapButton, goldOffers, dealsTimer, adsActive))
END

// --- Page ------------------------------------------------------------------------------------------------------------

void CShopMenu::Init(CVandTabsMenu* menu, int index) {
    CVandScrollTabContent::Init(menu, index);
    InitCards();
    // The queue plays rewards through the static AnimateReward, which needs nothing from this
    // page. The second callback redraws the page.
    CMainMenu::Instance()->RewardAnimationQueue()->Init(&CShopMenu::AnimateReward, [this] { Refresh(); });
    // Overlays receive functions instead of values, so they see the countdown as it is when they
    // ask: IsOver for the early closing of the offers, HasEnded for the real end.
    for (const Ref<CExpirationMenuOverlay>& overlay : expirationOverlays)
        overlay->Init([this] { return OffersExpired(); }, [this] { return dealsCountdown.HasEnded(); });
    Account().OnServerRefresh += Bind<&CShopMenu::Refresh>(this);
    CTranslation::Instance()->OnLanguageChanged += Bind(this, [this](CTranslation&) { Refresh(); });
    // Draws the page once now, without waiting for the first event.
    Refresh();
}

void CShopMenu::InitCards() {
    using enum ECurrencyModificationSource;
    // Both lists share this setup. The source is captured with the card, so button_BuyProduct
    // learns whether coins or a crate were sold.
    auto sell = [this](const std::vector<Ref<CVandStoreButton>>& cards, ECurrencyModificationSource source) {
        for (const Ref<CVandStoreButton>& card : cards)
            card->Init("Menu.Shop.Tooltip.NotEnoughGold",
                       [this, own = card.Get(), source] { button_BuyProduct(*own, source); });
    };
    sell(currencyButtons, ShopInternalCoins);
    sell(chestButtons, ShopInternalCrate);
    // The three cards lead to BuyEnergy, which is told the card that was tapped. They differ here
    // in their tooltip: the ad card runs out of ads, the other two need gold.
    for (const Ref<CVandStoreButton>& card : {energyForAd, energy25ForGold, energy5ForGold})
        card->Init(card == energyForAd ? "Menu.Shop.Tooltip.NoAdsLeft" : "Menu.Shop.Tooltip.NotEnoughGold",
                   [this, own = card.Get()] { BuyEnergy(*own); });
    for (const Ref<CVandDailyDeal>& card : dailyDealButtons) {
        card->Init();
        // No tooltip is passed here, because a deal can be refused for several reasons and canBuy
        // picks the fitting one.
        card->Btn()->clicked.Add(Bind(this, [this, own = card.Get()] { button_DailyDeal(*own); }));
    }
    freeCrate->Init();
    crateForAd->Init();
    bestFreePackEver->Init();
    specialGun->Init();
    championOffer->Init();
    treasureMapButton->Init();
    locationsPack->Init();
    goldOffers->Init(
        [](Transform& from, int gold) {
            // Only gold is filled in, as these offers sell nothing else. Without a current main
            // menu, no gains are shown.
            CTransportReward coins;
            coins.reward.hardCurrency = gold;
            if (IMainMenu* menu = IMainMenu::Current())
                menu->ShowGains(coins, ShopBuyGold, CRewardClaims::From(&from));
        },
        [this] { return !IsBusy(); }, true);
}

// Refresh hands IsOpened() to the offers, so it comes after the base class has handled the
// opening. The treasure map button is told separately, because SetDealsAndProducts does not tell
// it.
void CShopMenu::Open() {
    CVandScrollTabContent::Open();
    treasureMapButton->OnParentMenuOpen(true);
    Refresh();
}

// Tells the visibility-dependent cards that they are hidden. The deals' countdown keeps running
// and can still call Refresh.
void CShopMenu::Close() {
    CVandScrollTabContent::Close();
    championOffer->OnParentMenuOpened(false);
    goldOffers->OnParentMenuOpened(false);
    locationsPack->OnParentMenuOpen(false);
    treasureMapButton->OnParentMenuOpen(false);
}

void CShopMenu::Refresh() {
    adsActive->SetActive(CBaseGame::Instance()->Ads().CanPlayInterstitial());
    StartDealsTimer();
    treasureMapButton->Refresh();
    SetDealsAndProducts();
    for (const Ref<CExpirationMenuOverlay>& overlay : expirationOverlays)
        overlay->Refresh();
}

void CShopMenu::SetDealsAndProducts() {
    for (const auto* cards : {&currencyButtons, &chestButtons})
        for (const Ref<CVandStoreButton>& card : *cards)
            card->SetAppearance();
    for (CVandStoreButton* card : {energyForAd.Get(), energy25ForGold.Get(), energy5ForGold.Get()})
        card->SetAppearance();
    // Cards and deals are matched by position. With six cards and four deals, cards 4 and 5 get
    // null and hide. Each card copies its deal, so the pointers into the account's list are needed
    // only during the call.
    const std::vector<CVandDailyDeal::Deal>& deals = Account().dailyDeals.Deals;
    for (size_t i = 0; i < dailyDealButtons.size(); i++)
        dailyDealButtons[i]->Refresh(i < deals.size() ? &deals[i] : nullptr, OffersExpired());
    freeCrate->SetAppearance();
    crateForAd->SetAppearance();
    locationsPack->OnParentMenuOpen(IsOpened());
    // Not a plain Refresh: after a trial, the card returns to the weapon that was tried.
    specialGun->RefreshAfterReturn();
    championOffer->OnParentMenuOpened(IsOpened());
    goldOffers->OnParentMenuOpened(IsOpened());
    goldOffers->Refresh();
    bestFreePackEver->Refresh();
}

// Starts one countdown for each day's deals, even if the page is closed.
void CShopMenu::StartDealsTimer() {
    const int64_t end = Account().dailyDeals.ValidUntil;
    // An end time of 0 or less means there is nothing to count down. The same end time leaves the
    // running countdown alone, so frequent refreshes don't restart it; a new set of deals brings
    // another end time and does.
    if (end <= 0 || dealsEnd == end)
        return;
    // Stored before the start, because onExpired calls Refresh, which comes back here. It then
    // finds the same end time and returns instead of starting the finished countdown again.
    dealsEnd = end;
    dealsCountdown.Start(
        *this, {.end = end,
                .onTick = [this](int64_t left) { dealsTimer->SetText(CValueFormatter::FormatTime(left, true)); },
                .onExpired = [this] { Refresh(); }});
}

bool CShopMenu::IsBusy() const {
    // The gold offers keep their own purchase state, so it is asked for in addition to
    // purchaseInProgress.
    return purchaseInProgress != EProductId::None || CPendingRequest::IsAnyPending(CPendingRequest::EFor::Deal) ||
           goldOffers->PurchaseInProgress() != EProductId::None || CRewardClaims::IsCrateComing();
}

// The account already has the new totals.
void CShopMenu::OnConfirm(const CRewardSeenResponse&) {
    // Redraws just the cards; the countdown and the overlays stay as they are.
    SetDealsAndProducts();
    CMainMenu::Instance()->StatusBar()->Refresh();
}

Routine CShopMenu::AnimateReward(CRewardAnimationQueue::Animation reward) {
    return CRewardAnimationPlayer::AnimateReward(std::move(reward));
}

Routine CShopMenu::AnimateCoins(CRewardAnimationPlayer::Coins reward) {
    return CRewardAnimationPlayer::AnimateCoins(std::move(reward));
}

Routine CShopMenu::AnimateChest(CRewardAnimationPlayer::Crate reward) {
    return CRewardAnimationPlayer::AnimateChest(std::move(reward));
}

// --- Cards to which other pages lead the player ----------------------------------------------------------------------

CVandDailyDeal* CShopMenu::GetDailyDeal(std::string_view guid) const {
    // Searches by guid, since a deal's position can change when the account's list is replaced.
    // Callers must expect null when no card holds the deal.
    const auto* card = FindIn(dailyDealButtons, guid, &CVandDailyDeal::Guid);
    return card ? card->Get() : nullptr;
}

std::vector<RectTransform*> CShopMenu::GetAllCratesTransforms() const {
    // The treasure map button comes first, then the chest cards in their authored order: three
    // chest cards give four entries.
    std::vector<RectTransform*> crates = {treasureMapButton->CachedRectTransform()};
    std::ranges::transform(chestButtons, std::back_inserter(crates),
                           [](const auto& card) { return card->CachedRectTransform(); });
    return crates;
}

RectTransform* CShopMenu::EnergyForAdTransform() const { return energyForAd->CachedRectTransform(); }

RectTransform* CShopMenu::dailyDealsTransform() const {
    // The parent of the first card is the area around the deals. At least one card must be
    // authored, since front() on an empty vector is undefined.
    return dailyDealButtons.front()->CachedRectTransform()->ParentRect();
}
