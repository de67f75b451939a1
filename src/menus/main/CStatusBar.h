#pragma once
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"
#include <functional>
#include <memory>
#include <vector>

class BuildContext;
class CVandScrollTabContent;
class RectTransform;
class Text;
enum class ECurrencyModificationSource : int32_t;
enum class ECurrencyType : int32_t;
enum class EParticlesModuleID : int32_t;
enum class ESpendGoldCoinsSource : int32_t;

// The bar at the top of the main menu with counters for energy, silver and gold. All changes of these currencies in the
// menu go through it: it updates the account immediately and animates the counter.
//
//     statusBar.IncreaseGold(10, true, ECurrencyModificationSource::QuestReward, &cell.GetTransform());
class CStatusBar final : public CExtendedBehaviour {
    DESCRIBED(CStatusBar)

public:
    using Action = std::function<void()>;
    struct SCounter {
        DESCRIBED(SCounter)
        ECurrencyType currency = {};
        Ref<RectTransform> plate; // the whole counter, which is also its button
        Ref<Text> number;
        Ref<RectTransform> shopSection; // opened by a press
        EParticlesModuleID coins = {};  // particles that fly to it; None: no particles
    };

    void Init();
    void Refresh();                                   // after the account has changed elsewhere
    void SetValue(ECurrencyType currency, int value); // only shows it; `Increase` also changes the account

    // For any currency with a counter. Gains are animated with particles.
    void Increase(ECurrencyType currency, int amount, ECurrencyModificationSource source, Transform* start = nullptr,
                  Action onFinish = nullptr, bool playSound = true);
    // onFinish runs when the counter has reached its value, never for an amount of 0.
    void IncreaseGold(int amount, bool useParticles, ECurrencyModificationSource source, Transform* start = nullptr,
                      Action onFinish = nullptr, bool playSound = true);
    void IncreaseSilver(int amount, bool useParticles, ECurrencyModificationSource source, Transform* start = nullptr,
                        Action onFinish = nullptr, bool playSound = true);
    void SpendGold(int amount, ESpendGoldCoinsSource spendSource, ECurrencyModificationSource changeSource);
    void IncreaseEnergy(int amount, bool useParticles, Transform* start = nullptr, Action onFinish = nullptr);
    // Takes the energy of a run and starts the transition to the battle. The particles start at `price`, or at the
    // battle button if it is null.
    void OnBattleStart(Action onFinish, bool isHero, int energyCost, Transform* price = nullptr);

    void ActivateMainCanvases(bool state);
    static int ParticlesForAmount(int coins);
    static bool EnergyThresholdCrossed(int oldValue, int newValue);
    CEvent<>& OnEnergyThreshold() { return onEnergyThreshold; } // a run has become affordable, or no longer is

    void StartEnergyCountdown();
    void StopEnergyCountdown();
    static std::string CountdownText(int64_t secondsLeft);

    void OnBuild(BuildContext& context);

private:
    // A running count from one value to another.
    struct CStatusBarAnimation {
        std::vector<Action> onFinish;
        RoutineHandle routine;
        void Finish();
    };
    struct SDisplay {
        const SCounter* counter;
        int count = 0;                                  // shown value
        int goal = 0;                                   // final value after all pending animations
        std::shared_ptr<CStatusBarAnimation> running{}; // counting, or waiting for its first coin
        std::weak_ptr<CStatusBarAnimation> latest{};
        bool isPulsing = false;
    };

    SDisplay& Display(ECurrencyType currency);
    void OpenShopAt(const SCounter& counter);
    // Returns false if there are no such particles.
    bool EmitCoins(EParticlesModuleID module, int count, Transform* start);
    void IncreaseCoins(ECurrencyType currency, int amount, bool useParticles, ECurrencyModificationSource source,
                       Transform* start, Action onFinish, bool playSound);
    void AnimateValue(SDisplay& display, int value, bool waitForPulse, Action finish);
    Routine AnimateNumber(SDisplay& display, std::shared_ptr<CStatusBarAnimation> animation, bool waitForPulse);
    void TakeOver(SDisplay& display, std::shared_ptr<CStatusBarAnimation> animation);
    void Show(SDisplay& display, int value);
    void Pulse(SDisplay& display);
    Routine DoPulse(SDisplay& display);
    void RefreshLater();
    void StartCountdown(int64_t until, bool isFree);
    Routine Countdown(int64_t until, bool isFree);
    void OnEnergyFreeCountdownElapsed();
    void OnEnergyIncreaseCountdownElapsed();

    // authored
    std::vector<SCounter> counters;
    Ref<CVandScrollTabContent> shopTab;
    Ref<Text> energyCountdown;
    float increaseDuration = 0.8f;
    Curve increaseCurve = Curve::EaseInOut();
    float pulseDuration = 0.15f;
    float pulseScale = 1;
    Curve pulseCurve{};
    Ref<Transform> energyDisappearTransform;

    std::vector<SDisplay> displays; // one per counter
    int maxEnergy = 0;
    bool isRefreshDue = false;
    RoutineHandle countdownRoutine;
    CEvent<> onEnergyThreshold;
};
