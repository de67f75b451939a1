/*
 * Changes currencies in the account at once and lets the counters on screen catch up. A gain or
 * loss goes through IncreaseCoins or IncreaseEnergy to AnimateValue, whose routine waits for the
 * first coin if particles fly, then counts and runs the callbacks. SetValue and Refresh show an
 * amount directly, without counting. Both ways share one SDisplay per counter, whose `running`
 * tells which animation owns the number. Energy also has a countdown, which credits regenerated
 * units and restarts through SetValue. Init must come first, since it creates the displays.
 */
#include "menus/main/CStatusBar.h"
#include "account/CLocalUserInfo.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CAccountRules.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/CValueFormatter.h"
#include "data/ids/ECurrencyType.h"
#include "engine/CTimerExtensionsForBehaviour.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "hud/effects/CMenuEndTransition.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/main/CMainTabs.h"
#include "net/records/Currencies.h"
#include "platform/content/BuildContext.h"
#include "platform/core/Errors.h"
#include "platform/scene/Time.h"
#include "platform/ui/Button.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include "services/CAnalytics.h"
#include "services/UiSounds.h"
#include "ui/menus/CMenuBase.h"
#include "ui/screens/CVandScrollTabContent.h"
#include "ui/widgets/CClickBlocker.h"
#include "ui/widgets/CVandParticlesModule.h"
#include <algorithm>
#include <cmath>
#include <utility>

DESCRIBE(CStatusBar::SCounter)
    FIELDS(currency, plate, number, shopSection, coins)
    ATTRIBUTES(NEEDED(plate, number))
END
DESCRIBE(CStatusBar, CExtendedBehaviour)
    FIELDS(counters, shopTab, energyCountdown, increaseDuration, increaseCurve, pulseDuration, pulseScale, pulseCurve,
           energyDisappearTransform)
    ATTRIBUTES(NEEDED(energyCountdown))
END

namespace {
constexpr uint32_t energySound = 3740717054;
// Seconds between two attempts of Refresh, and so also the pace at which a higher energy limit is
// counted up.
constexpr float followUpDelay = 0.2f;
constexpr float longestWaitForCoin = 2;
constexpr int64_t day = 24 * 60 * 60;
constexpr int64_t longCountdown = 2 * day; // seconds, from which only days are shown

// Callbacks are optional here, and calling an empty std::function would throw.
void Call(const CStatusBar::Action& action) {
    if (action)
        action();
}
} // namespace

void CStatusBar::OnBuild(BuildContext& context) {
    // Catches both directions: a currency that should have a counter but has none, and a counter
    // for one that shouldn't. A bar without any counters is skipped.
    for (const SCurrency& one : Currencies())
        if (!counters.empty() && one.isInStatusBar != Contains(counters, one.id, &SCounter::currency))
            context.Error("src/net/records/Currencies.cpp and the counters here disagree on whether " +
                              EnumName(one.id) + " is in the status bar",
                          this);
}

void CStatusBar::Init() {
    // All displays are created before the next loop, because its handlers keep references to them
    // and a growing vector would move its elements. For the same reason, neither `counters` nor
    // `displays` may change size afterwards.
    for (const SCounter& counter : counters)
        displays.push_back({.counter = &counter});
    for (SDisplay& display : displays) {
        const SCounter& counter = *display.counter;
        if (auto* button = counter.plate->Get<Button>())
            CButtonDebugger::OnClickAddListener(button, Bind(this, [this, &counter] { OpenShopAt(counter); }));
        // Each arriving particle asks for a pulse. The pulse is also the signal that AnimateNumber
        // waits for before it starts counting.
        if (CVandParticlesModule* module = CMainMenu::Instance()->Particles(counter.coins))
            module->OnParticleFinished.Add(
                Bind(this, [this, &display](const CUiSheetParticleModule::SParticleModuleData&) { Pulse(display); }));
    }
    // Set before the first Refresh, so that the limit appears at once and only later increases are
    // counted up.
    maxEnergy = Account().GetMaxEnergy();
    Refresh();
    Account().OnServerRefresh += Bind<&CStatusBar::Refresh>(this);
}

CStatusBar::SDisplay& CStatusBar::Display(ECurrencyType currency) {
    for (SDisplay& display : displays)
        if (display.counter->currency == currency)
            return display;
    throw OutOfRange("currency", "The status bar has no counter for it");
}

// Closes the open menus, which would cover the shop. Returns false if one of them can't be closed.
static bool CloseMenus(CMainMenuManager& menus) {
    // All menus are checked before the first is closed, so that a refusal leaves everything open.
    // Menus that are already closing can't refuse.
    for (const Ref<CMenuBase>& menu : menus.OpenedMenus())
        if (menu && menu->MenuState() != EMenuState::Closing && menu->CanCloseByEscape() != EMenuResult::Success)
            return false;
    menus.CloseAllMenus();
    return true;
}

void CStatusBar::OpenShopAt(const SCounter& counter) {
    CMainMenu& menu = *CMainMenu::Instance();
    if (menu.ClickBlocker() && menu.ClickBlocker()->blockStatusBar)
        return;
    if (menu.MainMenuManager() && !CloseMenus(*menu.MainMenuManager()))
        return;
    // Without a shop tab or a section for this currency, the press still opens the shop page, just
    // not scrolled to a place.
    if (shopTab && counter.shopSection)
        shopTab->SwitchToThisAndScrollTo(*counter.shopSection);
    else if (CMainTabs* pages = menu.MainTabs())
        pages->Open(CMainTabs::EPage::Shop);
}

void CStatusBar::ActivateMainCanvases(bool state) {
    if (Canvas* canvas = CachedCanvas())
        canvas->SetEnabled(state);
}

// --- Values ----------------------------------------------------------------------------------------------------------

// A higher energy limit is counted up step by step, so that the player notices it.
void CStatusBar::Refresh() {
    // One step per timer: if the limit rises from 20 to 22, the bar shows 21 now and 22 after
    // followUpDelay. The check of isRefreshDue keeps other calls in between from adding steps.
    if (maxEnergy < Account().GetMaxEnergy() && !isRefreshDue) {
        maxEnergy++;
        RefreshLater();
    }
    // SetValue could cut a running count short, so the whole refresh is put off until no counter
    // is busy.
    if (std::ranges::any_of(displays, [](const SDisplay& display) { return display.running != nullptr; }))
        return RefreshLater();
    for (const SCounter& counter : counters)
        SetValue(counter.currency, Account().Amount(counter.currency));
}

void CStatusBar::RefreshLater() {
    // At most one timer is pending, however many calls ask for it.
    if (std::exchange(isRefreshDue, true))
        return;
    CTimerExtensionsForBehaviour::Timer(
        *this,
        [this] {
            // Cleared first, because Refresh may have to request the next timer itself.
            isRefreshDue = false;
            Refresh();
        },
        followUpDelay);
}

void CStatusBar::SetValue(ECurrencyType currency, int value) {
    SDisplay& display = Display(currency);
    // The running count will end at this value anyway, so it may go on. Without one, the text is
    // still rewritten, as the energy limit in it may have changed.
    if (display.running && display.goal == value)
        return;
    display.goal = value;
    // `running` is emptied before Finish, since the callbacks may call Refresh, which would
    // otherwise be postponed. The callbacks of a cut animation run early instead of being lost.
    if (const auto cut = std::exchange(display.running, nullptr)) {
        StopRoutine(cut->routine);
        cut->Finish();
    }
    Show(display, value);
    // The new amount decides whether a countdown is needed at all, and the last tick may have
    // moved.
    if (currency == ECurrencyType::Energy)
        StartEnergyCountdown();
}

void CStatusBar::Show(SDisplay& display, int value) {
    const int before = std::exchange(display.count, value);
    const bool isEnergy = display.counter->currency == ECurrencyType::Energy;
    display.counter->number->SetText(!isEnergy ? GroupDigits(value)
                                     : Account().EnergyIsFree()
                                         ? CTranslation::Instance()->GetText("Menu.StatusBar.EnergyFree")
                                         : Format("{0:N0}/{1}", value, maxEnergy));
    // Also checked for every step of a count, so the event comes when the visible number crosses
    // the price, not when the account changes.
    if (isEnergy && EnergyThresholdCrossed(before, value))
        onEnergyThreshold.Invoke();
}

bool CStatusBar::EnergyThresholdCrossed(int oldValue, int newValue) {
    constexpr int cost = CConfigStaticBasicValues::costEnergyPerGame;
    // With a cost of 5, going from 4 to 5 or from 5 to 4 is a crossing, but from 5 to 9 isn't.
    return (oldValue >= cost) != (newValue >= cost);
}

// --- Gains and losses ------------------------------------------------------------------------------------------------

static CStatusBar::Action AndRefreshMarkers(CStatusBar::Action onFinish) {
    return [onFinish = std::move(onFinish)] {
        // The caller's callback comes first, so that its changes to the account are included in
        // the cleanup and the markers.
        Call(onFinish);
        Account().Cleanup(false, false);
        CMainMenu::Instance()->RefreshMarkers(0.7f);
    };
}

void CStatusBar::Increase(ECurrencyType currency, int amount, ECurrencyModificationSource source, Transform* start,
                          Action onFinish, bool playSound) {
    const bool isGain = amount > 0;
    if (currency == ECurrencyType::Gold)
        return IncreaseGold(amount, isGain, source, start, std::move(onFinish), playSound);
    // `source` and `playSound` have no effect for energy.
    if (currency == ECurrencyType::Energy)
        return IncreaseEnergy(amount, isGain, start, std::move(onFinish));
    IncreaseCoins(currency, amount, isGain, source, start, AndRefreshMarkers(std::move(onFinish)), playSound);
}

void CStatusBar::IncreaseGold(int amount, bool useParticles, ECurrencyModificationSource source, Transform* start,
                              Action onFinish, bool playSound) {
    auto finish = [this, onFinish = std::move(onFinish)] {
        Call(onFinish);
        // AnimateNumber has released the counter by now, so this refresh isn't held up by the
        // animation that has just ended.
        Refresh();
        Account().Cleanup(false, false);
    };
    IncreaseCoins(ECurrencyType::Gold, amount, useParticles, source, start, std::move(finish), playSound);
}

void CStatusBar::IncreaseSilver(int amount, bool useParticles, ECurrencyModificationSource source, Transform* start,
                                Action onFinish, bool playSound) {
    IncreaseCoins(ECurrencyType::Silver, amount, useParticles, source, start, AndRefreshMarkers(std::move(onFinish)),
                  playSound);
}

void CStatusBar::IncreaseCoins(ECurrencyType currency, int amount, bool useParticles,
                               ECurrencyModificationSource source, Transform* start, Action onFinish, bool playSound) {
    if (amount == 0)
        return;
    SDisplay& display = Display(currency);
    if (source != ECurrencyModificationSource::None)
        CAnalytics::CurrencyChange(source, currency, amount);
    // False if there is no particle module, so that the counter doesn't wait for coins that never
    // come.
    const bool fly = useParticles && EmitCoins(display.counter->coins, ParticlesForAmount(amount), start);
    Account().Add(currency, amount);
    if (playSound)
        CMainMenu::Instance()->PlaySound(amount > 0 ? UiSounds::gain : UiSounds::loss);
    // The goal is read from the account, so it includes gains that are still being animated: 100
    // plus 10 and then 5 gives the goals 110 and 115.
    AnimateValue(display, Account().Amount(currency), fly, std::move(onFinish));
}

void CStatusBar::SpendGold(int amount, ESpendGoldCoinsSource spendSource, ECurrencyModificationSource changeSource) {
    if (amount != 0 && spendSource != ESpendGoldCoinsSource::None)
        CAnalytics::SpendGoldCoins(amount, spendSource);
    // Callers pass the price as a positive number; the sign is turned here.
    IncreaseGold(-amount, false, changeSource);
}

void CStatusBar::IncreaseEnergy(int amount, bool useParticles, Transform* start, Action onFinish) {
    if (amount == 0)
        return;
    const bool isGain = amount > 0;
    if (useParticles)
        EmitCoins(isGain ? EParticlesModuleID::Energy : EParticlesModuleID::EnergyExplode, std::abs(amount), start);
    CLocalUserInfo& account = Account();
    account.SetEnergy(account.Energy() + amount);
    if (isGain)
        CMainMenu::Instance()->PlaySound(energySound);
    // Only a gain waits for its particles. Those of a loss burst away from the counter, so it
    // counts down right away.
    AnimateValue(Display(ECurrencyType::Energy), account.Energy(), useParticles && isGain,
                 [this, onFinish = std::move(onFinish)] {
                     Call(onFinish);
                     Refresh();
                     Account().Cleanup(false, false);
                 });
}

void CStatusBar::OnBattleStart(Action onFinish, bool isHero, int energyCost, Transform* price) {
    // Nothing is taken while energy is free, and onFinish runs at once, without the transition.
    if (Account().EnergyIsFree())
        return Call(onFinish);
    if (CVandParticlesModule* burst = CMainMenu::Instance()->Particles(EParticlesModuleID::EnergyExplode))
        burst->SetEnd(price); // around the pressed button
    IncreaseEnergy(-energyCost, true, price ? price : energyDisappearTransform.Get());
    // Runs on its own clock, not as the callback of the count, which takes 0.8 seconds by default.
    // So it also starts the battle if energyCost is 0, where IncreaseEnergy returns without doing
    // anything.
    CTimerExtensionsForBehaviour::Timer(
        *this,
        [onFinish = std::move(onFinish), isHero] {
            if (CMenuEndTransition* transition = CMainMenu::Instance()->MenuEndTransition())
                transition->Run(onFinish, isHero);
            else
                Call(onFinish);
        },
        0.4f);
}

bool CStatusBar::EmitCoins(EParticlesModuleID id, int count, Transform* start) {
    CVandParticlesModule* module = CMainMenu::Instance()->Particles(id);
    if (!module)
        return false;
    module->SetStart(start);
    module->Emit(count);
    return true;
}

// Small amounts get one particle per coin: 7 gives 7, 500 gives 10, 1001 gives 50 and 10001 gives
// 150.
int CStatusBar::ParticlesForAmount(int coins) {
    if (coins > 10000)
        return 150;
    if (coins > 1000)
        return 50;
    return std::min(coins, 10);
}

// --- Counter animation -----------------------------------------------------------------------------------------------

void CStatusBar::CStatusBarAnimation::Finish() {
    // The list is emptied before the calls, so no action can run twice. None of them is an empty
    // function, because the callers wrap the optional callback in a lambda.
    for (const Action& action : std::exchange(onFinish, {}))
        action();
}

void CStatusBar::AnimateValue(SDisplay& display, int value, bool waitForPulse, Action finish) {
    // Already counting towards this value.
    if (const auto latest = display.latest.lock(); latest && display.goal == value)
        return latest->onFinish.push_back(std::move(finish));
    auto animation = std::make_shared<CStatusBarAnimation>(CStatusBarAnimation{{std::move(finish)}, {}});
    // `latest` is the newest request, `running` the one that owns the number. They differ while an
    // older count goes on and the newer one still waits for its coin.
    display.latest = animation;
    display.goal = value;
    if (!display.running)
        display.running = animation;
    animation->routine = StartRoutine(AnimateNumber(display, animation, waitForPulse));
}

// Waits for the first coin to arrive, or for longestWaitForCoin if none does.
Routine CStatusBar::AnimateNumber(SDisplay& display, std::shared_ptr<CStatusBarAnimation> animation,
                                  bool waitForPulse) {
    // Gives AnimateValue time to store the routine's handle, which TakeOver and SetValue need to
    // stop it.
    co_await NextFrame();
    for (float waited = 0; waitForPulse && !display.isPulsing && waited < longestWaitForCoin; waited += Time::Delta()) {
        // The older count may have ended during the wait. Claiming the free counter makes Refresh
        // hold back, which would otherwise show the final amount before the coins land.
        if (!display.running)
            display.running = animation;
        co_await NextFrame();
    }
    // Must precede reading the two values below, because the callbacks of the replaced animation
    // may change the goal. Counting then continues from the visible number, without a jump.
    TakeOver(display, animation);
    const int from = display.count, to = display.goal; // may have changed since the animation was requested
    // While energy is free, the counter shows a text instead of a number, so there is nothing to
    // count.
    const bool isCounted = display.counter->currency != ECurrencyType::Energy || !Account().EnergyIsFree();
    for (float t = 0; isCounted && t <= 1; t += Time::Delta() / increaseDuration) {
        const float share = Clamp01(increaseCurve.Evaluate(t)); // a rounding error above 1 would exceed the goal
        // Rounding up makes a gain visible early: from 100 to 103, a share of 0.1 already shows
        // 101. In the other direction, the same share still shows 103.
        Show(display, from + Ceil(share * static_cast<float>(to - from)));
        co_await NextFrame();
    }
    // The loop usually ends without reaching a share of exactly 1, and is skipped for free energy,
    // so the final value is set here.
    Show(display, to);
    // Released before the callbacks, as Refresh postpones itself while any counter is running.
    display.running = nullptr;
    animation->Finish();
}

void CStatusBar::TakeOver(SDisplay& display, std::shared_ptr<CStatusBarAnimation> animation) {
    // The new owner is entered before the old callbacks run, so that a Refresh inside them waits
    // instead of cutting the new count.
    const auto before = std::exchange(display.running, animation);
    if (!before || before == animation)
        return;
    StopRoutine(before->routine);
    before->Finish();
}

void CStatusBar::Pulse(SDisplay& display) {
    // Coins that arrive during a pulse don't restart it, so a dense stream can't freeze the plate
    // at the start of the curve.
    if (!display.isPulsing)
        StartRoutine(DoPulse(display));
}

Routine CStatusBar::DoPulse(SDisplay& display) {
    Transform& plate = *display.counter->plate;
    display.isPulsing = true;
    for (float t = 0; t < 1; t += Time::Delta() / pulseDuration) {
        const float scale = pulseScale * pulseCurve.Evaluate(t);
        plate.SetLocalScale({scale, scale, 1});
        co_await NextFrame();
    }
    // The loop stops at an arbitrary point of the curve, so the normal size is restored
    // explicitly.
    plate.SetLocalScale({1, 1, 1});
    display.isPulsing = false;
}

// --- Regeneration of energy ------------------------------------------------------------------------------------------

static int TimeToNextEnergy() {
    return CAccountRules::GetTimeToNextEnergy(Account().HasPerk(EPerkId::EnergySpeedBoost));
}

void CStatusBar::StartEnergyCountdown() {
    // Ensures that only one countdown writes the text, and leaves it empty if energy is full.
    StopEnergyCountdown();
    const CLocalUserInfo& account = Account();
    if (account.EnergyIsFree())
        return StartCountdown(account.freeEnergyUntil, true);
    if (account.Energy() >= maxEnergy)
        return;
    // This time may have passed long ago. Countdown then skips its loop and credits the energy
    // after one frame.
    StartCountdown(account.lastEnergyTick + TimeToNextEnergy(), false);
}

void CStatusBar::StartCountdown(int64_t until, bool isFree) {
    countdownRoutine = StartRoutine(Countdown(until, isFree));
}

void CStatusBar::StopEnergyCountdown() {
    StopRoutine(countdownRoutine);
    energyCountdown->SetText("");
}

Routine CStatusBar::Countdown(int64_t until, bool isFree) {
    // The remaining time is taken from the server clock on each pass, not counted down, so delays
    // between passes don't add up.
    for (int64_t left = until - ServerNow(); left > 0; left = until - ServerNow()) {
        energyCountdown->SetText(CountdownText(left));
        // A text in days needs no more than an hourly update. With 172,900 seconds left, the next
        // pass finds about 169,300 and changes to four updates a second.
        co_await RealSeconds(left < longCountdown ? 0.25f : 3600.0f);
    }
    co_await NextFrame(); // so that the caller stores its handle before this restarts the countdown
    if (isFree)
        OnEnergyFreeCountdownElapsed();
    else
        OnEnergyIncreaseCountdownElapsed();
}

std::string CStatusBar::CountdownText(int64_t secondsLeft) {
    if (secondsLeft < longCountdown)
        return CValueFormatter::FormatTime(secondsLeft);
    // Whole hours, then rounded to days with halves going to the even number: 60 hours are shown
    // as 2 days, 84 hours as 4.
    const auto hours = static_cast<float>(secondsLeft / 3600);
    return Format("{0} {1}", RoundHalfEven(hours / 24),
                  CTranslation::Instance()->GetText("Menu.StatusBar.EnergyCountdown.Days"));
}

void CStatusBar::OnEnergyFreeCountdownElapsed() {
    // SetValue brings the number back in place of the text for free energy and starts the ordinary
    // countdown.
    SetValue(ECurrencyType::Energy, Account().Energy());
    Account().SetDirty(); // battles cost energy again
    Account().Cleanup(false, false);
}

// A local estimate until the server's next response. After a long absence, several units are due.
void CStatusBar::OnEnergyIncreaseCountdownElapsed() {
    CLocalUserInfo& account = Account();
    // With a pace of 600 and 1500 seconds since the last tick, 2 units are due. At least one is,
    // since the countdown has run out.
    const int64_t pace = TimeToNextEnergy(), due = std::max<int64_t>(1, (ServerNow() - account.lastEnergyTick) / pace);
    // Moves by whole units, so the remaining 300 seconds count towards the next one. The upper
    // bound keeps the tick out of the future.
    account.lastEnergyTick = std::min(account.lastEnergyTick + due * pace, ServerNow());
    const int64_t room = std::max(0, maxEnergy - account.Energy()); // rewards may exceed the limit
    // At 28 of 30 with 5 units due, only 2 are added. The smaller value is chosen before the cast,
    // so a long absence can't overflow the int.
    account.SetEnergy(account.Energy() + static_cast<int>(std::min(room, due)));
    // Also starts the countdown for the next unit, until the limit is reached.
    SetValue(ECurrencyType::Energy, account.Energy());
    account.Cleanup(false, false); // something may have become affordable
}
