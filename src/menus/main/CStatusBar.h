#pragma once
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"
#include <array>
#include <functional>
#include <memory>

class CVandScrollTabContent;
class RectTransform;
class Text;
enum class ECurrencyModificationSource : int32_t;
enum class ECurrencyType : int32_t;
enum class EParticlesModuleID : int32_t;
enum class ESpendGoldCoinsSource : int32_t;

// The purse: energy, silver and gold at the upper edge of the main menu. Whoever gives or takes one of them calls it
// here: it changes the account at once, in the same call, and then lets the player see it.
//
//     statusBar.IncreaseGold(10, true, ECurrencyModificationSource::QuestReward, &cell.GetTransform());
class CStatusBar final : public CExtendedBehaviour {
    DESCRIBED(CStatusBar)

public:
    INNER_ENUM(EStatusDisplay, int32_t, Energy = 0, Silver = 1, Gold = 2)
    using Action = std::function<void()>;

    void Init();
    void Refresh(); // after the account changed by other ways
    void SetValue(EStatusDisplay bar, int value);

    // Any of the three; a gain comes in coins.
    void Increase(ECurrencyType currency, int amount, ECurrencyModificationSource source, Transform* start = nullptr,
                  Action onFinish = nullptr, bool playSound = true);
    // onFinish runs when the number has arrived. An amount of 0 does nothing at all.
    void IncreaseGold(int amount, bool useParticles, ECurrencyModificationSource source, Transform* start = nullptr,
                      Action onFinish = nullptr, bool playSound = true);
    void IncreaseSilver(int amount, bool useParticles, ECurrencyModificationSource source, Transform* start = nullptr,
                        Action onFinish = nullptr, bool playSound = true);
    void SpendGold(int amount, ESpendGoldCoinsSource spendSource, ECurrencyModificationSource changeSource);
    void IncreaseEnergy(int amount, bool useParticles, Transform* start = nullptr, Action onFinish = nullptr);
    // Takes the energy of a run and lets the night grow over the screen. It bursts from where its price stands, or from
    // the battle button.
    void OnBattleStart(Action onFinish, bool isHero, int energyCost, Transform* price = nullptr);

    void ActivateMainCanvases(bool state);
    static int ParticlesForAmount(int coins);
    static bool EnergyThresholdCrossed(int oldValue, int newValue);
    CEvent<>& OnEnergyThreshold() { return onEnergyThreshold; } // a run can be paid now, or no longer

    void StartEnergyCountdown();
    void StopEnergyCountdown();
    static std::string CountdownText(int64_t secondsLeft);

private:
    // A number on its way to another.
    struct CStatusBarAnimation {
        int to;
        std::vector<Action> onFinish;
        RoutineHandle routine;
        void Finish();
    };
    struct SDisplay {
        Ref<Button> button;
        Ref<RectTransform> scrollTarget, bar;
        Ref<Text> text;
        int count = 0;                                  // what it shows
        int goal = 0;                                   // where it ends after all that is under way
        std::shared_ptr<CStatusBarAnimation> running{}; // counts now, or will when its first coin comes
        std::weak_ptr<CStatusBarAnimation> latest{};
        bool isPulsing = false;
    };

    SDisplay& Display(EStatusDisplay bar) { return displays[static_cast<size_t>(bar)]; }
    void OpenShopAt(EStatusDisplay bar);
    void EmitCoins(EParticlesModuleID module, int count, Transform* start);
    void IncreaseCoins(EStatusDisplay bar, int amount, bool useParticles, ECurrencyModificationSource source,
                       Transform* start, Action onFinish, bool playSound);
    void AnimateValue(EStatusDisplay bar, int value, bool waitForPulse, Action finish);
    Routine AnimateNumber(EStatusDisplay bar, std::shared_ptr<CStatusBarAnimation> animation, bool waitForPulse);
    void TakeOver(SDisplay& display, std::shared_ptr<CStatusBarAnimation> animation);
    void Show(EStatusDisplay bar, int value);
    void Pulse(EStatusDisplay bar);
    Routine DoPulse(EStatusDisplay bar);
    void RefreshLater();
    void StartCountdown(int64_t until, bool isFree);
    Routine Countdown(int64_t until, bool isFree);
    void OnEnergyFreeCountdownElapsed();
    void OnEnergyIncreaseCountdownElapsed();

    // authored
    Ref<Button> energyButton, silverButton, goldButton;
    Ref<RectTransform> energyScrollTarget, silverScrollTarget, goldScrollTarget;
    Ref<CVandScrollTabContent> shopTab;
    Ref<RectTransform> energyBar, silverBar, goldBar;
    Ref<Text> energyText, silverText, goldText, energyCountdown;
    float increaseDuration = 0.8f;
    Curve increaseCurve = Curve::EaseInOut();
    float pulseDuration = 0.15f;
    float pulseScale = 1;
    Curve pulseCurve{};
    Ref<Transform> energyDisappearTransform;

    std::array<SDisplay, 3> displays;
    int maxEnergy = 0;
    bool isRefreshDue = false;
    RoutineHandle countdownRoutine;
    CEvent<> onEnergyThreshold;
};
