/*
 * Runs the lucky wheel page: it loads the event and the number of spins, lets the player choose a
 * bet and turns the wheel to the field the server has drawn. Spin starts the routine DoSpin, which
 * sends the request, animates while it waits, then hands out the prize and ends the spin. Routines
 * only change the shared angle, which OnUpdate applies to the wheel. The account holds the real
 * number of spins, while shownSpins may lag behind until DoRaiseSpins has counted up. Data from
 * the server passes through SetData, which refreshes bet, deals, buttons and tray icon together.
 */
#include "menus/wheel/CLuckyWheelMenu.h"
#include "account/CLocalUserInfo.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CButtonDebugger.h"
#include "app/widgets/CMultiImage.h"
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticLuckyWheel.h"
#include "data/ids/EChapterId.h"
#include "data/ids/ECurrencyType.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/main/CStatusBar.h"
#include "menus/rewards/CRewardAnimationQueue.h"
#include "menus/wheel/CLuckyWheelDeal.h"
#include "menus/wheel/CUILuckyWheelPart.h"
#include "menus/wheel/CUiLuckyWheelEvent.h"
#include "net/client/CServerHits.h"
#include "net/hits/CGetLuckywheelDataRequest.h"
#include "net/hits/CLuckyWheelSpinRequest.h"
#include "platform/animation/Tweens.h"
#include "platform/scene/Time.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Text.h"
#include "services/CAnalytics.h"
#include "ui/screens/CMenuSourceMarker.h"
#include "ui/screens/CTrayIcon.h"
#include "ui/screens/CTrayIconBar.h"
#include "ui/widgets/CButton.h"
#include "ui/widgets/CClickBlocker.h"
#include "ui/widgets/CMenuPreloader.h"
#include "ui/widgets/CVandParticlesModule.h"
#include <algorithm>

DESCRIBE(CLuckyWheelMenu, CPageOverMap<CVandTabContent>)
    FIELDS(wheelParts, wheelEvent, deals, wheel, face, winLights, spinButtonImage, disabledBySpin, spinLabel,
           quickLabel, availableSpinsText, betText, preloaders, spinsIncreaseDuration)
    ATTRIBUTES(NEEDED(wheelParts, wheelEvent, wheel, face, winLights, spinButtonImage, spinLabel, quickLabel,
                      availableSpinsText, betText))
    HANDLERS(Leave, Spin, RaiseBet)
END

namespace {
constexpr auto& betSequence = CAccountRules::wheelBets;
constexpr uint32_t spinSound = 3157675771, quickSound = 1150654427, quickTurnSound = 1150654428;
// Degrees, or degrees per second.
constexpr float field = 45, idleSpeed = 4.5f, waitingSpeed = 180;
// In this order: the least time between requests for the next event, the wait for particles to
// arrive, the time after which a waiting wheel stands still, and the rest on the winning field.
constexpr float requestInterval = 5, maxFlight = 2, longestWait = 40, pauseAfterSpin = 5; // seconds

CMainMenu& Menu() { return *CMainMenu::Instance(); }

void Fly(EParticlesModuleID id, int amount, Transform& from) {
    CVandParticlesModule* module = Menu().Particles(id);
    // Nothing flies for an amount of 0 or less, so callers can pass prizes that weren't won.
    if (!module || amount <= 0)
        return;
    module->SetStart(&from);
    module->Emit(CStatusBar::ParticlesForAmount(amount));
}
} // namespace

void CLuckyWheelMenu::Init(CVandTabsMenu* menu, int index) {
    CPageOverMap::Init(menu, index);
    for (size_t i = 0; i < wheelParts.size(); i++)
        wheelParts[i]->Init(CConfigGameValues::luckyWheel().GetPart(static_cast<int>(i)));
    for (const Ref<CLuckyWheelDeal>& deal : deals)
        deal->Init(*this);
    if (CVandParticlesModule* spins = Menu().Particles(EParticlesModuleID::LuckyWheels))
        spins->OnParticleFinished.Add(
            Bind(this, [this](const CVandParticlesModule::SParticleModuleData&) { PulseSpins(); }));
    InitTray();
    wheelEvent->Init(*this);
    ShowSpins(AvailableSpins());
    // Needs the parts to be initialized, because it passes the multiplier to them.
    SetBet(0);
    Account().OnServerRefresh += Bind(this, [this] {
        RefreshDeals();
        ShowState();
    });
    CTranslation::Instance()->OnLanguageChanged += Bind(this, [this](CTranslation&) {
        ShowBet();
        // Uses the number on display, not the account's, so that changing the language doesn't cut
        // a running count short.
        ShowSpins(shownSpins);
        RefreshDeals();
    });
}

void CLuckyWheelMenu::InitTray() {
    CTrayIconBar* tray = Menu().TrayIconBar();
    // The tray icon is optional; the page works without it, and later uses check for null.
    trayIcon = tray ? tray->GetIcon(ETrayIconId::WheelOfFortune) : nullptr;
    if (!trayIcon)
        return;
    CButtonDebugger::OnClickAddListener(trayIcon->Get<Button>(), Bind<&CLuckyWheelMenu::RequestOpen>(this));
    const Ref<Text> time = trayIcon->GetTransform().Find("Tag/Label")->Get<Text>();
    wheelEvent->onTime = [time](const std::string& left) {
        // The event may report the time after the label is gone.
        if (time)
            time->SetText(left);
    };
    // The sign makes three turns in one second, 3 * 360 = 1080 degrees, then rests for five
    // seconds, endlessly.
    if (Transform* sign = trayIcon->GetTransform().Find("Plate/Icon"))
        Sequence()
            .Append(Tweens::Rotate(sign, {0, 0, -1080}, 1, Turning::Full).Ease(EaseKind::InOutQuad))
            .Wait(5)
            .Loops(-1);
}

// --- Data from the server --------------------------------------------------------------------------------------------

int CLuckyWheelMenu::AvailableSpins() const { return Account().LuckyWheelRemainingSpins(); }

// Shown while input is locked.
void CLuckyWheelMenu::ShowPreloaders() {
    // Two independent reasons show them: a purchase that locks input, and loads started by
    // RequestOpen.
    for (const Ref<CMenuPreloader>& preloader : preloaders)
        if (preloader)
            preloader->SetActive(inputLock || loadLockers > 0);
}

void CLuckyWheelMenu::LockInput(bool state) {
    inputLock = state;
    ShowPreloaders();
}

void CLuckyWheelMenu::RequestOpen() {
    // Counted rather than flagged, since the icon can be clicked again before the first response.
    // EndLoading takes one off per response or failure.
    loadLockers++;
    ShowPreloaders();
    RequestData(false, false);
    wheelEvent->SetEventSeen();
    SwitchToThis();
}

// With animate, a higher number of spins is counted up; otherwise it is shown at once. On failure
// only the loading state ends.
void CLuckyWheelMenu::RequestData(bool animate, bool lockScreen) {
    CPendingRequest().Ask([lockScreen](auto... ends) { Hits().GetLuckyWheelDataRequest(ends..., lockScreen); },
                          Bind(this,
                               [this, animate](const CGetLuckywheelDataResponse& response) {
                                   // A negative index marks a response without a usable event. Its
                                   // spins aren't taken over, and SetData reports the error.
                                   if (response.data.eventDataIndex >= 0)
                                       TakeSpins(response.data.remainingSpins);
                                   SetData(response.data, animate);
                               }),
                          Bind<&CLuckyWheelMenu::EndLoading>(this)); // continue with the known data
}

// Stores the latest total, so that no older response replaces it. Spins whose animation is still waiting are credited
// by that animation.
void CLuckyWheelMenu::TakeSpins(int total) {
    Account().SetFinalLuckyWheelSpins(total);
    // With a total of 12 and 5 spins still waiting in the queue, 7 are available now; the
    // animation adds the other 5.
    Account().SetLuckyWheelRemainingSpins(total - Menu().RewardAnimationQueue()->SpinsWaiting());
}

bool CLuckyWheelMenu::EndLoading() {
    // Requests that didn't raise the counter, such as the one for the next event, end here too, so
    // it must not fall below 0. The result tells whether no load is left: after two clicks on the
    // icon, the first response gives 2 - 1 = 1 and false, the second 0 and true.
    loadLockers = std::max(loadLockers - 1, 0);
    ShowPreloaders();
    return loadLockers == 0;
}

// Only blocks the screen if the page is open. During a spin, the spin's response contains the new data.
void CLuckyWheelMenu::RequestNextEvent() {
    if (IsSpinning() || !Account().HasReachedChapter(EChapterId::Chapter3) ||
        Time::ForegroundSinceStart() - lastEventRequest < requestInterval)
        return;
    // Set before the request, so that a failed one also waits five seconds for its successor.
    lastEventRequest = Time::ForegroundSinceStart();
    RequestData(false, IsOpened());
}

bool CLuckyWheelMenu::SetData(const CTransportLuckyWheelData& data, bool animate) {
    // While another load is pending, this data is skipped; the last response brings the data to
    // show.
    if (!EndLoading())
        return false;
    if (data.eventDataIndex < 0) {
        CServerHits::ShowError(EErrorState::InternalHitError);
        return false;
    }
    wheelEvent->Set(static_cast<int>(data.eventDataIndex), data.eventExpirationTime,
                    data.eventCurrentLuckyWheelStarsCount, animate);
    // Only an increase is animated. A lower or equal number is shown immediately.
    if (animate && shownSpins < AvailableSpins())
        CountSpins();
    else
        ShowSpins(AvailableSpins());
    // Spins may have been used up since the bet was chosen. A bet of 10 with 8 spins left falls to
    // the highest one that is still affordable.
    const bool isTooHigh = betSequence[static_cast<size_t>(currentBetIndex)] > AvailableSpins();
    SetBet(isTooHigh ? GetMaxBet() : currentBetIndex); // always, because prizes grow with the chapter
    RefreshDeals();
    ShowState();
    return true;
}

void CLuckyWheelMenu::RefreshDeals() {
    for (const Ref<CLuckyWheelDeal>& deal : deals)
        deal->SetAppearance();
}

// Null if no deal on the page is for an ad.
CLuckyWheelDeal* CLuckyWheelMenu::GetDealForAd() const {
    const auto found = std::ranges::find_if(deals, [](const auto& deal) { return deal->IsForAd(); });
    return found == deals.end() ? nullptr : found->Get();
}

// The icon on the map, and which buttons can be used.
void CLuckyWheelMenu::ShowState() {
    ShowButtons();
    if (trayIcon)
        trayIcon->SetActive(Account().HasReachedChapter(EChapterId::Chapter3));
    if (CMenuSourceMarker* marker = trayIcon ? trayIcon->InChildren<CMenuSourceMarker>(true) : nullptr)
        marker->SetValue(wheelEvent->CanClaim() ? 1 : AvailableSpins());
}

// --- Spins and bets --------------------------------------------------------------------------------------------------

void CLuckyWheelMenu::ShowSpins(int number) {
    // Remembered because counting starts from the number on display, and a change of language
    // shows it again.
    shownSpins = number;
    availableSpinsText->SetText(Format("{0} {1}", number, CTranslation::Instance()->GetText("Menu.LuckyWheel.Spins")));
}

void CLuckyWheelMenu::IncreaseAvailableSpins(int spins) {
    // The account is credited first, because the count reads its target from there.
    Account().Add(ECurrencyType::WheelSpins, spins);
    ShowState();
    CountSpins();
}

void CLuckyWheelMenu::CountSpins() {
    // One routine is enough: it reads AvailableSpins in every frame, so spins that are added
    // during a count are included.
    if (!countRoutine.IsRunning())
        countRoutine = StartRoutine(DoRaiseSpins());
}

// Called for each particle that arrives.
void CLuckyWheelMenu::PulseSpins() {
    CountSpins();
    // The exchange returns the old value, so particles that arrive during a pulse don't start a
    // second one. The flag also tells DoRaiseSpins that the first particle has landed.
    if (std::exchange(isPulsing, true))
        return;
    Sequence()
        .Append(Tweens::PunchScale(&availableSpinsText->GetTransform(), {0.1f, 0.1f, 0}, 0.3f))
        .Call(Bind(this, [this] { isPulsing = false; }));
}

// Waits for the first particle to arrive, or for maxFlight if none does.
Routine CLuckyWheelMenu::DoRaiseSpins() {
    for (float waited = 0; !isPulsing && waited < maxFlight; waited += Time::Delta())
        co_await NextFrame();
    const int from = shownSpins;
    // A duration of 0 skips the loop, which also avoids a division by zero.
    for (float t = 0; t < 1 && spinsIncreaseDuration > 0; t += Time::Delta() / spinsIncreaseDuration) {
        // From 10 to 20 spins, t = 0.25 gives 10 + Ceil(2.5) = 13. The target is read anew in each
        // frame, as it may change meanwhile.
        const int now = from + Ceil(t * static_cast<float>(AvailableSpins() - from));
        if (now != shownSpins)
            ShowSpins(now);
        co_await NextFrame();
    }
    // The loop ends before t = 1 is shown, so the exact total is set here.
    ShowSpins(AvailableSpins());
}

int CLuckyWheelMenu::GetMaxBet() const {
    // Index 0 stays the answer even without spins, so there is always a valid bet; CanSpin refuses
    // the spin itself.
    int best = 0;
    for (int i = 1; i < static_cast<int>(betSequence.size()); i++)
        if (betSequence[static_cast<size_t>(i)] <= AvailableSpins())
            best = i;
    return best;
}

void CLuckyWheelMenu::SetBet(int index) {
    // An index past the end or a bet above the available spins returns to the first bet. RaiseBet
    // relies on this to go round: it passes the next index without a check.
    const bool isOpen =
        index < static_cast<int>(betSequence.size()) && betSequence[static_cast<size_t>(index)] <= AvailableSpins();
    currentBetIndex = isOpen ? index : 0;
    ShowBet();
    // The fields show their prizes multiplied by the bet, so they have to follow it.
    for (const Ref<CUILuckyWheelPart>& part : wheelParts)
        part->SetMultiplier(betSequence[static_cast<size_t>(currentBetIndex)]);
}

void CLuckyWheelMenu::ShowBet() {
    betText->SetText(Format("{0} x{1}", CTranslation::Instance()->GetText("Menu.LuckyWheel.Bet"),
                            betSequence[static_cast<size_t>(currentBetIndex)]));
}

void CLuckyWheelMenu::RaiseBet() {
    if (!IsLocked())
        SetBet(currentBetIndex + 1);
}

// --- A spin ----------------------------------------------------------------------------------------------------------

bool CLuckyWheelMenu::CanSpin() const {
    // Only a lack of spins is explained here; a locked page refuses without this message.
    if (AvailableSpins() > 0)
        return !IsLocked();
    Explain("Menu.LuckyWheel.NoSpinsLeft");
    return false;
}

void CLuckyWheelMenu::Spin() {
    // The same button serves both purposes: during a spin, a press shortens it, once per spin and
    // only until the result is in.
    if (IsSpinning()) {
        if (canBeQuick && !isQuick) {
            isQuick = true;
            ShowButtons();
            Menu().PlaySound(quickSound);
        }
        return;
    }
    if (loadLockers > 0 || !CanSpin())
        return;
    // Fixed for the whole spin. SetData may lower the current bet before the prize is handed out,
    // but request and prize must use the same one.
    const int bet = betSequence[static_cast<size_t>(currentBetIndex)];
    Menu().PlaySound(spinSound);
    CAnalytics::LuckyWheelSpin(bet);
    // EndSpin resets this and frees the status bar that is blocked below, so every way out of a
    // spin has to pass through it.
    prize.emplace();
    isQuick = false;
    AllowQuickSpin(true);
    Menu().ClickBlocker()->blockStatusBar = true;
    spinRoutine = StartRoutine(DoSpin(bet));
}

// Take the totals now: when the wheel stops, other responses may have brought newer ones. After an error the wheel
// keeps turning, and a dialog leaves the page.
void CLuckyWheelMenu::Ask(int bet, const AsyncResult<Drawn>& drawn) {
    CPendingRequest().Ask([bet](auto... ends) { Hits().LuckyWheelSpinRequest(bet, ends...); },
                          Bind(this,
                               [this, bet, drawn](const CLuckyWheelSpinResponse& response) {
                                   CAnalytics::ServerCurrencyChanged(response.analyticsData);
                                   Account().SetFinalSilver(response.nexSoftCurrency);
                                   Account().SetFinalHolyWater(response.nexHolyWater);
                                   Account().SetFinalLuckyWheelSpins(response.nexLuckyWheelSpins);
                                   // The bet is taken off only when the server has accepted the
                                   // spin; a failed request costs nothing here.
                                   Account().Add(ECurrencyType::WheelSpins, -bet);
                                   const auto won = static_cast<size_t>(response.finalRewardIndex);
                                   // Rewards count from 1, and DoSpin uses won - 1 as an index
                                   // into the parts, so both bounds matter. A negative value
                                   // becomes a huge size_t and fails the upper one.
                                   if (won >= 1 && won <= wheelParts.size() && response.data.eventDataIndex >= 0)
                                       return drawn(std::make_shared<const CLuckyWheelSpinResponse>(response));
                                   CServerHits::ShowError(EErrorState::InternalHitError);
                                   EndSpin();
                               }),
                          Bind<&CLuckyWheelMenu::EndSpin>(this));
}

// While the wheel waits for the result, its fields and face are hidden and the second image is
// shown instead.
void CLuckyWheelMenu::SetPartsVisible(bool state) {
    for (const Ref<CUILuckyWheelPart>& part : wheelParts)
        part->SetVisible(state);
    CExtension::SetEnableCanvas(*face, state);
    wheel->SetImage(state ? 0 : 1);
}

// Swaps the label of the one button between spinning and speeding up. ShowButtons has to follow,
// since it depends on canBeQuick.
void CLuckyWheelMenu::AllowQuickSpin(bool state) {
    canBeQuick = state;
    spinLabel->SetActive(!state);
    quickLabel->SetActive(state);
    ShowButtons();
}

void CLuckyWheelMenu::ShowButtons() {
    // Between spins the button looks usable if spins are left; during a spin, as long as it can
    // still be made quick.
    const bool isUsable = IsSpinning() ? canBeQuick && !isQuick : AvailableSpins() > 0;
    spinButtonImage->SetImage(isUsable ? 0 : 1);
    for (const Ref<CButton>& button : disabledBySpin)
        button->SetInteractable(!IsSpinning());
}

// One turn around the rim.
void CLuckyWheelMenu::RunLights() {
    CExtension::SetEnableCanvas(*winLights, true);
    Sequence()
        .Append(Tweens::Rotate(&winLights->GetTransform(), {0, 0, -360}, 1.2f, Turning::Full).Ease(EaseKind::InOutSine))
        .Call(Bind(this, [this] { CExtension::SetEnableCanvas(*winLights, false); }));
}

// Turns by a relative angle, from wherever the wheel stands. Negative degrees turn clockwise.
Routine CLuckyWheelMenu::Turn(float degrees, float seconds, EaseKind ease) {
    const float from = angle;
    for (float time = 0; time < seconds;) {
        time += Time::Delta();
        // The last frame usually overshoots the time, so the share is capped at 1.
        angle = from + degrees * Eased(ease, std::min(time / seconds, 1.0f));
        co_await NextFrame();
    }
    // Sets the exact end, also for a duration of 0, where the loop doesn't run.
    angle = from + degrees;
}

Routine CLuckyWheelMenu::DoSpin(int bet) {
    const AsyncResult<Drawn> drawn;
    // Sent before the first turn, so the animation covers the time until the response.
    Ask(bet, drawn);
    co_await Turn(-1080, 0.7f, EaseKind::InBack);
    SetPartsVisible(false);
    co_await Turn(90, 0.7f, EaseKind::InBack);
    for (float waited = 0; !drawn.IsDone(); waited += Time::Delta()) {
        // After 40 seconds the wheel stops turning, but the routine goes on waiting for the
        // result.
        if (waited < longestWait)
            angle += waitingSpeed * Time::Delta();
        co_await NextFrame();
    }
    SetPartsVisible(true);
    // From here on the length of the turn is fixed, so a late press must not change isQuick.
    AllowQuickSpin(false);
    if (isQuick)
        Menu().PlaySound(quickTurnSound);
    // Turn clockwise by several full turns until the winning field is at the top.
    const Drawn response = drawn.Result();
    const int won = static_cast<int>(response->finalRewardIndex) - 1;
    // Reward 3 is field 2: 45 * 2 - 360 * 7 = -2430 degrees, or 90 - 360 = -270 for a quick spin.
    const float target = field * static_cast<float>(won) - 360 * (isQuick ? 1.0f : 7.0f);
    // Brings the angle into 0 to 360 without a visible jump: -700 becomes -700 + 720 = 20. The
    // targets are below 0, even 45 * 7 - 360 = -45 for the last of eight fields, so the wheel
    // turns clockwise from any start.
    angle -= 360 * std::floor(angle / 360);
    co_await Turn(target - angle, isQuick ? 1 : 3.5f, isQuick ? EaseKind::OutQuad : EaseKind::OutCirc);
    const CUILuckyWheelPart& part = *wheelParts[static_cast<size_t>(won)];
    Tweens::PunchScale(&part.GetTransform(), {0.2f, 0.2f, 0}, 0.5f);
    RunLights();
    co_await Seconds(0.5f);
    // Hands out the prize before EndSpin closes the spin, so the buttons stay blocked until the
    // new totals are in.
    FinalizeSpin(*response, bet, part);
    EndSpin();
    // Keeps the winning field at the top for five seconds before the slow idle turning resumes.
    pausedUntil = Time::SinceStart() + pauseAfterSpin;
    if (wheelEvent->HasEnded()) // RequestNextEvent does nothing during a spin
        RequestData(false, IsOpened());
}

// The common end of a spin, reached from DoSpin after the prize, and from Ask when the request
// fails or its result is unusable.
void CLuckyWheelMenu::EndSpin() {
    prize.reset();
    Account().Cleanup(false, false);
    AllowQuickSpin(false);
    Menu().ClickBlocker()->blockStatusBar = false;
}

void CLuckyWheelMenu::FinalizeSpin(const CLuckyWheelSpinResponse& response, int bet, const CUILuckyWheelPart& field) {
    using Part = CConfigStaticLuckyWheelBase::ELuckyWheelPartType;
    CLocalUserInfo& account = Account();
    // Stars and prize are worked out before SetData, which passes the new number of stars to the
    // event and may change the bet. No gain gives 0, and Fly then emits nothing.
    const int64_t stars = response.nexLuckywheelStars - account.luckyWheelEvent.stars;
    const auto& part = CConfigGameValues::luckyWheel().luckyWheelParts.At(response.finalRewardIndex);
    const int prize = field.Prize(bet);
    Transform& start = field.GetTransform();
    SetData(response.data, true);
    if (CStatusBar* statusBar = Menu().StatusBar(); statusBar && part.rewardType == Part::SoftCurrency)
        statusBar->IncreaseSilver(prize, true, ECurrencyModificationSource::LuckyWheelSpinReward, &start);
    // For other rewards this is 0, which leaves the balance as it is and emits no particles.
    const int holyWater = part.rewardType == Part::HolyWater ? prize : 0;
    account.SetHolyWater(account.HolyWater() + holyWater);
    Fly(EParticlesModuleID::HolyWater, holyWater, start);
    Fly(EParticlesModuleID::LuckyWheelStars, static_cast<int>(stars), start);
}

// Between spins the wheel turns slowly.
void CLuckyWheelMenu::OnUpdate() {
    if (!IsOpened())
        return;
    // While DoSpin runs, it alone changes the angle; this method then just applies it.
    if (!spinRoutine.IsRunning() && Time::SinceStart() > pausedUntil)
        angle -= idleSpeed * Time::Delta();
    wheel->GetTransform().SetLocalEuler({0, 0, angle});
}

// --- Opening and closing ---------------------------------------------------------------------------------------------

void CLuckyWheelMenu::Open() {
    CPageOverMap::Open();
    // A rest left over from an earlier spin ends, so the wheel turns as soon as the page is open.
    pausedUntil = 0;
}

void CLuckyWheelMenu::Leave() {
    // Leaving has to wait for a running purchase or spin to end.
    if (!inputLock && !IsSpinning())
        Exit();
}

// Consumes the key during a purchase or a spin, so that it can't close the page either; a closed
// page leaves it to the base class.
bool CLuckyWheelMenu::OnEscape() { return (IsOpened() && (inputLock || IsSpinning())) || CPageOverMap::OnEscape(); }
