#pragma once
#include "hud/menus/AdOffer.h"
#include "hud/menus/CMenuIngameBase.h"
#include "hud/menus/GoldSale.h"
#include <optional>

class Animator;
class Button;
class CUiSwitchableButton;
class Text;

// Lets the player revive the hero for gold, or sometimes for an ad, until the countdown ends. The first decision
// counts.
class CUiMenuRevive final : public CMenuIngameBase {
    DESCRIBED(CUiMenuRevive)

public:
    static constexpr int COUNDOWN_TIME = 9; // seconds

    EMenuResult CanCloseByEscape() override { return EMenuResult::Denied; }
    EMenuResult CanClose() override; // only after a decision
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;

    void button_Close();
    void button_GoShop();
    void button_WatchVideo();
    void RefreshReviveForCurrencyButton();
    bool IsCounting() const { return timeoutTime.has_value(); }

protected:
    void OnUpdate() override;
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;

private:
    void ShowCountdown(int seconds);
    void StartCountdown();
    void ReviveForGold();
    void OnAdFailed();
    void OnExtraLiveUsed(bool revivedForCurrency);
    void CloseWithoutRevive();
    void OnShop(bool isOpen);

    // authored
    Ref<Text> countdown;
    Ref<CUiSwitchableButton> reviveForCurrencyButton;
    Ref<Text> reviveForCurrencyText;
    Ref<Text> hardCurrencytext;
    std::vector<Ref<Button>> buttons; // disabled together
    Ref<SceneObject> playAdButton;
    Ref<SceneObject> shopSign; // visible if there is a shop
    Ref<Animator> buttonAnimator;

    int currentDisplayedText = COUNDOWN_TIME;
    // Foreground time. Empty while the menu opens, the shop or an ad is open, and after the decision.
    std::optional<double> timeoutTime;
    AdOffer ad;
    GoldSale sale;
    CBlockers::Hold missionEnd;
};
