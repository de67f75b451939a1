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

// The purse: energy, silver and gold at the upper edge of the main menu, each a counter in the scene. Whoever gives or
// takes one of them calls it here: it changes the account at once, in the same call, and then lets the player see it.
//
//     statusBar.IncreaseGold(10, true, ECurrencyModificationSource::QuestReward, &cell.GetTransform());
class CStatusBar final : public CExtendedBehaviour {
    DESCRIBED(CStatusBar)

public:
    using Action = std::function<void()>;
    struct SCounter {
        DESCRIBED(SCounter)
        ECurrencyType currency = {};
        Ref<RectTransform> plate; // the whole of it is its button
        Ref<Text> number;
        Ref<RectTransform> shelf;      // of the shop, to which it leads
        EParticlesModuleID coins = {}; // fly to it; None: it only counts
    };

    void Init();
    void Refresh(); // after the account changed by other ways
    void SetValue(ECurrencyType currency, int value);

    // Whatever has a counter; a gain comes in coins.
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

    void OnBuild(BuildContext& context);

private:
    // A number on its way to another.
    struct CStatusBarAnimation {
        std::vector<Action> onFinish;
        RoutineHandle routine;
        void Finish();
    };
    struct SDisplay {
        const SCounter* counter;
        int count = 0;                                  // what it shows
        int goal = 0;                                   // where it ends after all that is under way
        std::shared_ptr<CStatusBarAnimation> running{}; // counts now, or will when its first coin comes
        std::weak_ptr<CStatusBarAnimation> latest{};
        bool isPulsing = false;
    };

    SDisplay& Display(ECurrencyType currency);
    void OpenShopAt(const SCounter& counter);
    bool EmitCoins(EParticlesModuleID module, int count, Transform* start); // false: none of this kind fly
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

    std::vector<SDisplay> displays; // one for each counter
    int maxEnergy = 0;
    bool isRefreshDue = false;
    RoutineHandle countdownRoutine;
    CEvent<> onEnergyThreshold;
};
