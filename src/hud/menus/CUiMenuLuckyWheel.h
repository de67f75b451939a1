#pragma once
#include "hud/menus/AdOffer.h"
#include "hud/menus/CMenuIngameBase.h"
#include "hud/menus/SLuckyWheelReward.h"
#include "ui/widgets/RepeatedTaps.h"
#include <deque>

class Animator;
class CUiMenuLuckyWheelElementBase;
class CUiSheetParticleModule;
class CUiSimpleTooltip;
class Image;

// The lucky wheel after a boss. It spins once for free, and once more for an ad.
class CUiMenuLuckyWheel final : public CMenuIngameBase {
    DESCRIBED(CUiMenuLuckyWheel)

public:
    // Pool of the icons on the wheel.
    class CElementsPool {
    public:
        void Init(CUiMenuLuckyWheelElementBase& original, int preloaded);
        CUiMenuLuckyWheelElementBase* Get();
        void Return(CUiMenuLuckyWheelElementBase* element);

    private:
        Ref<CUiMenuLuckyWheelElementBase> elementTemplate;
        std::deque<Ref<CUiMenuLuckyWheelElementBase>> queue;
    };

    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;
    void InitWheel(std::vector<SLuckyWheelReward> newRewards, std::function<void()> onComplete, bool turnWheel,
                   bool isReroll);
    EMenuResult CanCloseByEscape() override;
    void OnButtonBackClick();
    void OnButtonSpinAgainClick();
    void CollectReward(); // immediately, if the wheel is still turning

protected:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;

private:
    bool IsHeld() const { return isSpinning || again.IsAwaited(); } // the menu can't be closed now
    CElementsPool& PoolOf(const SLuckyWheelReward& reward);
    void Reset();
    void GenerateContent(bool isReroll);
    void SetSpinning(bool state);
    void StartWheelTurn();
    Routine DoWheelTurn(float degreesToRotate);
    Routine DoSpin(float degrees);
    void GiveReward(const SLuckyWheelReward& reward); // once per spin
    void AddRewardToPlayer(const CUiMenuLuckyWheelElementBase& newReward);
    void RefreshRewards();

    // authored
    Ref<Transform> wheel;
    std::vector<Ref<Transform>> wheelPoints; // starting at the top, counterclockwise
    std::vector<Ref<Image>> wheelBgHighlight;
    Ref<CUiMenuLuckyWheelElementBase> currencyElementTemplate, abilityElementTemplate;
    Curve whelRotationCurve; // progress of the spin over time
    Ref<CUiSheetParticleModule> sheetHardCurrency, sheetSoftCurrency;
    Ref<Transform> softCurrencySheetTargetPos;
    Ref<SceneObject> buttonCanvasGroup;
    Ref<Animator> backButtonAnimator, spinAgainAnimator;
    Ref<CUiSimpleTooltip> wonAbility; // below the wheel

    CElementsPool currenciesPool, abilitiesPool;
    std::vector<Ref<CUiMenuLuckyWheelElementBase>> activeElements;
    std::vector<SLuckyWheelReward> rewards;
    Ref<CUiMenuLuckyWheelElementBase> rewardElement;
    float rewardPosition = 0, currentAngle = 0; // degrees
    bool spinsWhenOpen = false;
    bool isSpinning = false;
    bool isPaid = false;
    AdOffer again;
    RepeatedTaps taps;
};
