#include "hud/menus/CUiMenuRevive.h"
#include "app/CBaseGame.h"
#include "app/IBattleHost.h"
#include "app/widgets/CUiSwitchableButton.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "hud/Mission.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "platform/animation/Animator.h"
#include "platform/interface/Button.h"
#include "platform/interface/Text.h"
#include "platform/maths/Random.h"
#include "platform/scene/Time.h"
#include "platform/text/Text.h"
#include "run/CPlayerInfo.h"
#include "services/CAnalytics.h"
#include "services/CSoundEngine.h"
#include "services/EAdSources.h"
#include "services/ESmartSegmentationItem.h"

DESCRIBE(CUiMenuRevive, CMenuIngameBase)
    FIELDS(countdown, reviveForCurrencyButton, reviveForCurrencyText, hardCurrencytext, buttons, playAdButton, shopSign,
           buttonAnimator)
    HANDLERS(button_Close, button_GoShop, button_WatchVideo)
END

namespace {
constexpr int price = 30; // gold
constexpr uint32_t tickSound = 3592141553, closeSound = 1357484874;
} // namespace

CMenuBase& CUiMenuRevive::Init(CMenuManagerBase& pManager, bool pIsResourceMenu) {
    if (reviveForCurrencyText)
        reviveForCurrencyText->SetText(std::to_string(price));
    if (reviveForCurrencyButton)
        reviveForCurrencyButton->Init(
            [] { return BattleHost().Gold() >= price || !CBaseGame::Instance()->ConnectingScreenPassed; }, "",
            [this] { ReviveForGold(); }, [this] { OnReviveAttempWithoutMoney(); });
    return CMenuIngameBase::Init(pManager, pIsResourceMenu);
}

bool CUiMenuRevive::HasShop() const { return Manager() && Manager()->HasMenu(EMenuIngame::Shop); }

void CUiMenuRevive::RefreshReviveForCurrencyButton() {
    if (reviveForCurrencyButton)
        reviveForCurrencyButton->Refresh();
}

// --- Opening and closing ---------------------------------------------------------------------------------------------

void CUiMenuRevive::MenuOpenStart() {
    CMenuIngameBase::MenuOpenStart();
    Mission::Game().SetWantSaveGame(false, &saveGameLock);
    openings++;
    timeoutTime.reset();
    isDecided = false;
    adButtonPressed = false;
    ShowCountdown(COUNDOWN_TIME);
    StopTime(true);
    Mission::Level().AddMissionEndBlocker(this, true);
    SetAllInteractable(true);
    isActive = false; // until it stands open
    int gold = BattleHost().Gold();
    if (hardCurrencytext)
        hardCurrencytext->SetText(Grouped(gold));
    RefreshReviveForCurrencyButton();
    if (playAdButton)
        playAdButton->SetActive(BattleHost().GetOfferChance(ESmartSegmentationItem::ReviveForVideo) >=
                                    Random::Value() &&
                                gold >= price && BattleHost().IsRewardedReady());
    if (shopSign)
        shopSign->SetActive(HasShop());
}

void CUiMenuRevive::MenuOpenEnd() {
    CMenuIngameBase::MenuOpenEnd();
    StartCountdown();
    isActive = true;
    if (buttonAnimator)
        buttonAnimator->SetEnabled(true);
}

void CUiMenuRevive::MenuCloseStart() {
    CMenuIngameBase::MenuCloseStart();
    isActive = false;
    CSoundEngine::PlaySound(closeSound, &GetObject());
}

void CUiMenuRevive::MenuCloseEnd() {
    CMenuIngameBase::MenuCloseEnd();
    Mission::Game().SetWantSaveGame(true, &saveGameLock);
    StopTime(false);
    Mission::Level().AddMissionEndBlocker(this, false);
    if (buttonAnimator)
        buttonAnimator->SetEnabled(false);
}

// --- The countdown ---------------------------------------------------------------------------------------------------

void CUiMenuRevive::ShowCountdown(int seconds) {
    currentDisplayedText = seconds;
    if (countdown)
        countdown->SetText(std::to_string(seconds));
}

void CUiMenuRevive::StartCountdown() { timeoutTime = Time::RealSinceStart() + COUNDOWN_TIME; }

void CUiMenuRevive::OnUpdate() {
    if (!IsCounting())
        return;
    int left = std::max(Truncate(*timeoutTime - Time::RealSinceStart()), 0);
    if (left == currentDisplayedText)
        return;
    ShowCountdown(left);
    CSoundEngine::PlaySound(tickSound, &GetObject());
    if (left == 0)
        CloseWithoutRevive();
}

void CUiMenuRevive::SetAllInteractable(bool state) {
    isActive = state;
    for (const Ref<Button>& button : buttons)
        if (button)
            button->SetEnabled(state);
    if (reviveForCurrencyButton)
        reviveForCurrencyButton->SetInteractible(state);
}

// --- The answers -----------------------------------------------------------------------------------------------------

void CUiMenuRevive::ReviveForGold() {
    if (std::exchange(isDecided, true))
        return;
    CAnalytics::SpendGoldCoins(price, ESpendGoldCoinsSource::InGameRevive);
    BattleHost().AddGold(-price, ECurrencyModificationSource::IngameRevive);
    OnExtraLiveUsed(true);
}

void CUiMenuRevive::button_WatchVideo() {
    if (adButtonPressed || isDecided || MenuState() != EMenuState::Opened)
        return;
    adButtonPressed = true;
    timeoutTime.reset();
    Ref<CUiMenuRevive> self = this;
    BattleHost().TryPlayRewarded(
        EAdSources::ReviveMenu,
        [self, opening = openings] {
            if (!self || Mission::IsOver())
                return;
            Mission::Run().IncreaseRewardedsSeen();
            if (opening == self->openings && !std::exchange(self->isDecided, true))
                self->OnExtraLiveUsed(false);
        },
        [self, opening = openings] {
            if (self && opening == self->openings && !self->isDecided)
                self->OnAdFailed();
        });
}

void CUiMenuRevive::OnAdFailed() {
    adButtonPressed = false;
    if (!isActive) // the shop lies over it
        return;
    StartCountdown();
    ShowCountdown(COUNDOWN_TIME);
}

void CUiMenuRevive::OnExtraLiveUsed(bool revivedForCurrency) {
    QueuCloseThisMenu();
    Mission::Level().UseRevive(revivedForCurrency);
}

void CUiMenuRevive::CloseWithoutRevive() {
    if (std::exchange(isDecided, true))
        return;
    SetAllInteractable(false);
    QueuCloseThisMenu();
    Mission::Level().AddMissionEndBlocker(this, false);
    Mission::Level().TryEndMission(false, true);
}

// --- The shop over it ------------------------------------------------------------------------------------------------

void CUiMenuRevive::OnReviveAttempWithoutMoney() {
    if (isDecided || !HasShop())
        return;
    SetAllInteractable(false);
    Manager()->OpenMenu(
        EMenuIngame::Shop,
        [this](CMenuBase& shop) { shop.AddOnMenuCloseStart(Bind<&CUiMenuRevive::OnStoreMenuClose>(this)); },
        [this](EMenuResult) { SetAllInteractable(true); });
}

void CUiMenuRevive::OnStoreMenuClose(CMenuBase& shop) {
    shop.RemoveOnMenuCloseStart(Bind<&CUiMenuRevive::OnStoreMenuClose>(this));
    RefreshReviveForCurrencyButton();
    if (!adButtonPressed)
        StartCountdown();
    SetAllInteractable(true);
    if (hardCurrencytext)
        hardCurrencytext->SetText(Grouped(BattleHost().Gold()));
}
