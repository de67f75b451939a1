#pragma once
#include "hud/menus/AdOffer.h"
#include "hud/menus/CMenuIngameBase.h"
#include "hud/menus/SLuckyWheelReward.h"
#include <deque>

class Animator;
class CUiMenuLuckyWheelElementBase;
class CUiSheetParticleModule;
class Image;

// The wheel that a beaten boss leaves behind. It turns once by itself, and once more for an ad.
class CUiMenuLuckyWheel final : public CMenuIngameBase {
    DESCRIBED(CUiMenuLuckyWheel)

public:
    // What lies on the wheel comes from here and goes back here.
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

protected:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void OnPause(bool paused) override;

private:
    bool IsHeld() const { return isSpinning || again.IsAwaited(); } // nobody leaves now
    CElementsPool& PoolOf(const SLuckyWheelReward& reward);
    void Reset();
    void GenerateContent(bool isReroll);
    void SetSpinning(bool state);
    void StartWheelTurn();
    Routine DoWheelTurn(float degreesToRotate);
    Routine DoTurn(float degrees);
    void GiveReward(const SLuckyWheelReward& reward); // once a turn
    void AddRewardToPlayer(const CUiMenuLuckyWheelElementBase& newReward);
    void RefreshRewards();

    // authored
    Ref<Transform> wheel;
    std::vector<Ref<Transform>> wheelPoints; // the first one on top, the others against the clock
    std::vector<Ref<Image>> wheelBgHighlight;
    Ref<CUiMenuLuckyWheelElementBase> currencyElementTemplate, abilityElementTemplate;
    Curve whelRotationCurve; // the part of the turn that is done
    Ref<CUiSheetParticleModule> sheetHardCurrency, sheetSoftCurrency;
    Ref<Transform> softCurrencySheetTargetPos;
    Ref<SceneObject> buttonCanvasGroup;
    Ref<Animator> backButtonAnimator, spinAgainAnimator;

    CElementsPool currenciesPool, abilitiesPool;
    std::vector<Ref<CUiMenuLuckyWheelElementBase>> activeElements;
    std::vector<SLuckyWheelReward> rewards;
    Ref<CUiMenuLuckyWheelElementBase> rewardElement;
    float rewardPosition = 0, restsAt = 0; // degrees
    bool turnsWhenOpen = false;
    bool isSpinning = false;
    bool isPaid = false;
    AdOffer again;
};
