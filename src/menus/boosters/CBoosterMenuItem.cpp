/*
 * Shows one booster and starts it from stock, as the free one, for an ad or for gold. Init must
 * come first, as it sets the booster and the parent menu that the other methods use. OnActivate
 * and OnBuy check CanStart, settle the cost in their own way and all end in ContinueActivate. That
 * starts the booster in the local account, sends the request and refreshes the whole menu, and the
 * response later replaces the local values with the server's. Refresh draws everything from the
 * account, so it can be called at any time after Init.
 */
#include "menus/boosters/CBoosterMenuItem.h"
#include "account/CLocalUserInfo.h"
#include "app/IBattleHost.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CMultiImage.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBoosters.h"
#include "data/CResources.h"
#include "data/CValueFormatter.h"
#include "data/records/CConfigBooster.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/boosters/CBoostersMenu.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/main/CStatusBar.h"
#include "menus/shop/CPurchaseConfirmMenu.h"
#include "net/client/CServerHits.h"
#include "net/hits/CActivateBoosterRequest.h"
#include "platform/text/Format.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"
#include "services/CAnalytics.h"
#include "services/EAdSources.h"
#include "ui/widgets/CButton.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CBoosterMenuItem, CExtendedBehaviour)
    FIELDS(id, bg, icon, effectPercentage, duration, ownedAmount, timeRemaining, hardCurrencyPrice, activateButton,
           buyButton, timeRemainingCg, buttonsCg, claimCg, forAdCg, forMoneyCg, freeMarkerTween, claimTween,
           insufficientMoneyColor, activateButtonImage)
    ATTRIBUTES(NEEDED(bg, icon, effectPercentage, duration, ownedAmount, timeRemaining, hardCurrencyPrice, buyButton,
                      timeRemainingCg, buttonsCg, claimCg, forAdCg, forMoneyCg, freeMarkerTween, claimTween,
                      activateButtonImage))
    HANDLERS(OnActivate, OnBuy)
END

namespace {
constexpr uint32_t useSound = 543517997;
// Used only for the text and its colour, not as a limit: a stock of 3 shows as 3/2.
constexpr int usualStock = 2;

// Where an ad or a spending of gold is reported to come from. Big boosters have a gold source of
// their own but share the ad source.
struct SSources {
    EAdSources ad;
    ESpendGoldCoinsSource gold, goldForBig;
};
SSources SourcesOf(EBoosterEffectType effect) {
    using Gold = ESpendGoldCoinsSource;
    switch (effect) {
    case EBoosterEffectType::SoftCurrencyBonus:
        return {EAdSources::BoosterSilverCoins, Gold::MenuBuyBoosterSilverCoins, Gold::MenuBuyBoosterSilverCoinsBig};
    case EBoosterEffectType::XpBonus:
        return {EAdSources::BoosterXp, Gold::MenuBuyBoosterXp, Gold::MenuBuyBoosterXpBig};
    case EBoosterEffectType::ScrapBonus:
        return {EAdSources::BoosterScrap, Gold::MenuBuyBoosterScrap, Gold::MenuBuyBoosterScrapBig};
    default:
        // A new effect type needs a case above, or pressing buy for an ad or for gold will throw.
        throw AssertionError("Unknow booster effect type");
    }
}
// Goes by id, since the small and the big booster have the same effect type.
bool IsBig(EBoosterId id) {
    return id == EBoosterId::SilverCoinsBig || id == EBoosterId::XpBig || id == EBoosterId::ScrapBig;
}
} // namespace

void CBoosterMenuItem::Init(CBoostersMenu& newParentMenu) {
    parentMenu = &newParentMenu;
    booster = CConfigGameValues::boosters().GetBooster(id);
    Require(booster, "There is no such booster");
    // Without a look, the icon and background stay as authored.
    if (const CConfigBooster* look = CResources::GetBooster(id)) {
        icon->SetSprite(look->BigIcon.Get());
        bg->SetColor(look->BgTint);
    }
    duration->SetText(CValueFormatter::FormatTime(booster->Duration));
    // Effect is a fraction. The small addition lets a product just below a whole number, such as
    // 28.99999, still show as 29 when truncated.
    effectPercentage->SetText(ToText(Truncate(booster->Effect * 100 + 0.01f)) + "%");
    hardCurrencyPrice->SetText(GroupDigits(booster->HardCurrencyCost));
}

RectTransform* CBoosterMenuItem::BuyButtonTransform() const { return RectTransform::Of(&buyButton->GetTransform()); }

int CBoosterMenuItem::Owned() const {
    const auto* own = Account().boosters[id];
    // A booster without an entry in the account counts as none owned.
    return own ? own->OwnedCount : 0;
}

bool CBoosterMenuItem::IsRunning() const {
    const auto* own = Account().boosters[id];
    return own && own->IsActivated();
}

EBoosterClaimType CBoosterMenuItem::ClaimType() const {
    const CLocalInfoBoosters& boosters = Account().boosters;
    // Being free comes before the price, so a booster that normally costs gold can be claimed
    // today for nothing. After that it falls back to its usual way.
    if (boosters.FreeBooster == id && !boosters.FreeClaimed)
        return EBoosterClaimType::Free;
    // An ad needs both a price of 0 and OnlyPerVideo. A price of 0 alone still goes through the
    // gold dialog.
    return booster->HardCurrencyCost == 0 && booster->OnlyPerVideo ? EBoosterClaimType::ForAd
                                                                   : EBoosterClaimType::ForHardCurrency;
}

void CBoosterMenuItem::Refresh() {
    // Just one of the three canvases below is enabled, as each is compared with the same value.
    const EBoosterClaimType claimType = ClaimType();
    CExtension::SetEnableCanvas(*claimCg, claimType == EBoosterClaimType::Free);
    CExtension::SetEnableCanvas(*forAdCg, claimType == EBoosterClaimType::ForAd);
    CExtension::SetEnableCanvas(*forMoneyCg, claimType == EBoosterClaimType::ForHardCurrency);
    // Only colours the price. AskForGold checks the balance again at the press.
    const bool isAffordable = Account().Gold() >= booster->HardCurrencyCost;
    hardCurrencyPrice->SetColor(isAffordable ? Color::white : insufficientMoneyColor);
    const int owned = Owned();
    ownedAmount->SetText(Format("{0}/{1}", owned, usualStock));
    ownedAmount->SetColor(owned >= usualStock ? insufficientMoneyColor : Color::white);
    activateButtonImage->SetImage(owned > 0 ? 0 : 1);
    // The tween runs only on an open page, so opening and closing must both refresh the item.
    freeMarkerTween->SetTweening(parentMenu->IsOpened() && claimType == EBoosterClaimType::Free);
    ShowCountdown();
}

void CBoosterMenuItem::ShowCountdown() {
    const bool isRunning = IsRunning();
    CExtension::SetEnableCanvas(*buttonsCg, !isRunning);
    CExtension::SetEnableCanvas(*timeRemainingCg, isRunning);
    // Each refresh starts the countdown anew if it is needed, so an earlier one must not go on
    // beside it or on a closed page.
    countdown.Stop();
    if (isRunning && parentMenu->IsOpened())
        countdown.Start(
            *this, {.end = Account().boosters[id]->ExpirationTime,
                    .margin = 0,
                    .onTick = [this](int64_t left) { timeRemaining->SetText(CValueFormatter::FormatTime(left, true)); },
                    .onExpired = [this] { parentMenu->Refresh(); }}); // the totals change too
}

// --- Using and buying ------------------------------------------------------------------------------------------------

void CBoosterMenuItem::OnActivate() {
    // Refuses a press while the booster runs or its ad is playing.
    if (!CanStart())
        return;
    if (Owned() <= 0)
        return Explain("Menu.Boosters.NotEnoughBoosters");
    // Taken from the local stock at once, so the refresh in ContinueActivate already shows the
    // lower number.
    Account().boosters.UseOwned(id);
    ContinueActivate(EBoosterClaimType::Standard);
    CMainMenu::Instance()->PlaySound(useSound);
}

void CBoosterMenuItem::OnBuy() {
    if (!CanStart())
        return;
    // Worked out anew at the press, as the free booster may have changed since the last refresh.
    switch (ClaimType()) {
    case EBoosterClaimType::Free:
        // Set before the request, so that the marker goes out and the booster cannot be claimed
        // free again while waiting.
        Account().boosters.FreeClaimed = true;
        return ContinueActivate(EBoosterClaimType::Free);
    case EBoosterClaimType::ForAd:
        return WatchAd();
    default:
        return AskForGold();
    }
}

void CBoosterMenuItem::WatchAd() {
    // Both callbacks below must clear this, or CanStart would refuse every later press.
    isAdRunning = true;
    BattleHost().TryPlayRewarded(SourcesOf(booster->EffectType).ad,
                                 Bind(this,
                                      [this] {
                                          isAdRunning = false;
                                          ContinueActivate(EBoosterClaimType::ForAd);
                                      }),
                                 Bind(this, [this] { isAdRunning = false; }));
}

void CBoosterMenuItem::AskForGold() {
    if (Account().Gold() < booster->HardCurrencyCost)
        return Explain("Menu.Shop.Tooltip.NotEnoughGold");
    auto* menus = CMainMenu::Instance()->MainMenuManager();
    auto* dialog = dynamic_cast<CPurchaseConfirmMenu*>(menus->GetMenu(EMenuMain::PurchaseConfirm));
    // Without the dialog nothing has been spent or started, so leaving here is enough.
    if (!dialog)
        return;
    const SSources sources = SourcesOf(booster->EffectType);
    // The source is copied into the callback, because the player answers after this method has
    // returned.
    dialog->SetBooster(id, booster->HardCurrencyCost,
                       Bind(this, [this, source = IsBig(id) ? sources.goldForBig : sources.gold] {
                           // Asked again, since the booster may have been started while the dialog
                           // was open.
                           if (CanStart())
                               ConfirmSpendHardCurrency(source);
                       }));
}

void CBoosterMenuItem::ConfirmSpendHardCurrency(ESpendGoldCoinsSource source) {
    const int price = booster->HardCurrencyCost;
    // A price of 0 skips the spending, and the booster still starts.
    if (CStatusBar* statusBar = CMainMenu::Instance()->StatusBar(); statusBar && price > 0)
        statusBar->SpendGold(price, source, ECurrencyModificationSource::BuyBooster);
    ContinueActivate(EBoosterClaimType::ForHardCurrency);
}

// The booster runs from the press on. The response brings the exact end.
void CBoosterMenuItem::ContinueActivate(EBoosterClaimType claim) {
    // Comes before the refresh below, which then finds the booster running and shows the time
    // instead of the buttons.
    Account().boosters.Activate(id);
    // The callbacks copy the id and the menu rather than use this item, so they do not depend on
    // it when the response arrives.
    CPendingRequest().AskForAccount(
        [id = id, claim](auto... ends) { Hits().ActivateBoosterRequest(id, claim, ends...); },
        [menu = parentMenu](const CActivateBoosterResponse& response) {
            OnActivateResponse(response);
            if (menu)
                menu->Refresh();
        },
        [] {});
    // Refreshes the menu and not just this item, as the totals and the free marker change too.
    parentMenu->Refresh();
    claimTween->Tween();
}

void CBoosterMenuItem::OnActivateResponse(const CActivateBoosterResponse& response) {
    CAnalytics::ServerCurrencyChanged(response.analyticsData);
    CLocalUserInfo& account = Account();
    account.SetFinalGold(response.newHardCurrency);
    account.boosters.ReplaceFreeBooster(response.freeBooster);
    // A copy, so that its count can be corrected before it is stored. If the response says 2 and
    // the account now has 3, then 3 is kept.
    CTransportBooster running = response.modificatedBooster;
    if (const auto* own = account.boosters[running.boosterId])
        running.ownedCount = own->OwnedCount; // may have grown since the request
    account.boosters.Replace(running);
    account.quests.Update(response.modificatedQuests);
}
