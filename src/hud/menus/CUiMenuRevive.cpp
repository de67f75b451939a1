/*
 * Offers a revival while a countdown runs and tries to end the mission if none is taken. Gold, the
 * ad and refusal compete through one AdOffer: the first decision wins, and CanClose denies closing
 * until then. MenuOpenEnd starts the clock and OnUpdate reads it; an open shop or an awaited ad
 * stops it, and it restarts with the full time. A blocker keeps the mission from ending meanwhile,
 * so both a revival and a refusal must lead to its release.
 */
#include "hud/menus/CUiMenuRevive.h"
#include "app/IBattleHost.h"
#include "app/widgets/CUiSwitchableButton.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "data/CAccountRules.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/Animator.h"
#include "platform/maths/Random.h"
#include "platform/scene/Time.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/Text.h"
#include "run/CPlayerInfo.h"
#include "services/CAnalytics.h"
#include "services/CSoundEngine.h"
#include "services/EAdSources.h"
#include "services/ESmartSegmentationItem.h"
#include "services/UiSounds.h"

DESCRIBE(CUiMenuRevive, CMenuIngameBase)
    FIELDS(countdown, reviveForCurrencyButton, reviveForCurrencyText, hardCurrencytext, buttons, playAdButton, shopSign,
           buttonAnimator)
    ATTRIBUTES(NEEDED(countdown, reviveForCurrencyButton, reviveForCurrencyText, hardCurrencytext, playAdButton,
                      shopSign, buttonAnimator))
    HANDLERS(button_Close, button_GoShop, button_WatchVideo)
END

namespace {
constexpr int revivePrice = CAccountRules::revivePrice;
} // namespace

CMenuBase& CUiMenuRevive::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    reviveForCurrencyText->SetText(ToText(revivePrice));
    // The sale shares ad with this menu and calls ReviveForGold only after ad.Decide() has
    // succeeded, so no gold is taken once another decision has been made.
    sale.Init(
        *this, revivePrice, {reviveForCurrencyButton.Get(), &buttons, &ad}, [this] { ReviveForGold(); },
        [this](bool isOpen) { OnShop(isOpen); });
    return CMenuIngameBase::Init(manager, isResourceMenu);
}

EMenuResult CUiMenuRevive::CanClose() { return ad.IsDecided() ? CMenuIngameBase::CanClose() : EMenuResult::Denied; }

void CUiMenuRevive::RefreshReviveForCurrencyButton() { sale.Refresh(); }

// --- Opening and closing ---------------------------------------------------------------------------------------------

void CUiMenuRevive::MenuOpenStart() {
    CMenuIngameBase::MenuOpenStart();
    ad.Begin();
    timeoutTime.reset();
    ShowCountdown(COUNDOWN_TIME);
    Level().AddMissionEndBlocker(missionEnd);
    // CloseWithoutRevive leaves the buttons disabled, so they have to be enabled again for the
    // next opening.
    sale.SetButtons(true);
    int gold = BattleHost().Gold();
    hardCurrencytext->SetText(GroupDigits(gold));
    RefreshReviveForCurrencyButton();
    // The ad is offered only to a player who could also pay. With a chance of 0.3 a draw of 0.2
    // passes, yet too little gold still hides the button.
    playAdButton->SetActive(BattleHost().GetOfferChance(ESmartSegmentationItem::ReviveForVideo) >= Random::Value() &&
                            gold >= revivePrice && BattleHost().IsRewardedReady());
    shopSign->SetActive(sale.HasShop());
}

void CUiMenuRevive::MenuOpenEnd() {
    CMenuIngameBase::MenuOpenEnd();
    StartCountdown();
    buttonAnimator->SetEnabled(true);
}

void CUiMenuRevive::MenuCloseStart() {
    CMenuIngameBase::MenuCloseStart();
    // The clock may still be running after a revival for gold, so it is stopped here.
    timeoutTime.reset();
}

void CUiMenuRevive::MenuCloseEnd() {
    CMenuIngameBase::MenuCloseEnd();
    missionEnd.Release();
    buttonAnimator->SetEnabled(false);
}

// --- Countdown -------------------------------------------------------------------------------------------------------

void CUiMenuRevive::ShowCountdown(int seconds) {
    currentDisplayedText = seconds;
    countdown->SetText(ToText(seconds));
}

void CUiMenuRevive::StartCountdown() { timeoutTime = Time::ForegroundSinceStart() + COUNDOWN_TIME; }

void CUiMenuRevive::OnUpdate() {
    if (!IsCounting())
        return;
    // Truncation turns 9 into 8 right after the start, and 0 appears as soon as less than a second
    // is left: after 8.2 seconds the remaining 0.8 becomes 0. The lower limit matters after a long
    // frame, when a negative number would miss the test for 0 below.
    int left = std::max(Truncate(*timeoutTime - Time::ForegroundSinceStart()), 0);
    if (left == currentDisplayedText)
        return;
    ShowCountdown(left);
    CSoundEngine::PlaySound(UiSounds::tick, &GetObject());
    if (left == 0)
        CloseWithoutRevive();
}

// --- Decisions -------------------------------------------------------------------------------------------------------

void CUiMenuRevive::ReviveForGold() {
    CAnalytics::SpendGoldCoins(revivePrice, ESpendGoldCoinsSource::InGameRevive);
    BattleHost().AddGold(-revivePrice, ECurrencyModificationSource::IngameRevive);
    OnExtraLiveUsed(true);
}

void CUiMenuRevive::button_WatchVideo() {
    // The clock stops only if the ad is still awaited. Had OnAdFailed already run inside Ask, a
    // reset here would wipe out the countdown it had just restarted.
    if (ad.Ask(
            *this, EAdSources::ReviveMenu, [this] { OnExtraLiveUsed(false); }, [this] { OnAdFailed(); }) &&
        ad.IsAwaited())
        timeoutTime.reset();
}

void CUiMenuRevive::OnAdFailed() {
    StartCountdown();
    // Restores the number as well, so OnUpdate compares with 9 and not with the number from before
    // the ad.
    ShowCountdown(COUNDOWN_TIME);
}

// Leaves the blocker in place; MenuCloseEnd releases it once the menu has closed.
void CUiMenuRevive::OnExtraLiveUsed(bool revivedForCurrency) {
    QueuCloseThisMenu();
    Level().UseRevive(revivedForCurrency);
}

void CUiMenuRevive::button_Close() {
    if (!sale.AreTapsForShop())
        CloseWithoutRevive();
}

void CUiMenuRevive::CloseWithoutRevive() {
    // The countdown can run out after gold or an ad has already decided, while the menu waits to
    // close. Then the mission must go on.
    if (!ad.Decide())
        return;
    sale.SetButtons(false);
    QueuCloseThisMenu();
    // Can't wait for MenuCloseEnd: the menu's own blocker would stand in the way of TryEndMission.
    missionEnd.Release();
    Level().TryEndMission(false, true);
}

// --- Shop ------------------------------------------------------------------------------------------------------------

void CUiMenuRevive::button_GoShop() { sale.OpenShop(); }

void CUiMenuRevive::OnShop(bool isOpen) {
    // The time left before the visit isn't remembered, so closing the shop grants the full
    // countdown again.
    if (isOpen)
        timeoutTime.reset();
    else
        StartCountdown();
    hardCurrencytext->SetText(GroupDigits(BattleHost().Gold()));
}
