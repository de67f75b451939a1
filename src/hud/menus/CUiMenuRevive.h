#pragma once
#include "hud/menus/CMenuIngameBase.h"
#include <optional>

class Animator;
class Button;
class CUiSwitchableButton;
class Text;

// A second chance for a fallen hero: for gold, now and then for an ad, and only while the countdown runs. The first
// decision counts.
class CUiMenuRevive final : public CMenuIngameBase {
    DESCRIBED(CUiMenuRevive)

public:
    static constexpr int COUNDOWN_TIME = 9; // seconds

    EMenuResult CanCloseByEscape() override { return EMenuResult::Denied; }
    CMenuBase& Init(CMenuManagerBase& pManager, bool pIsResourceMenu) override;

    void button_Close() { CloseWithoutRevive(); }
    void button_GoShop() { OnReviveAttempWithoutMoney(); }
    void button_WatchVideo();
    void RefreshReviveForCurrencyButton();
    bool IsCounting() const { return isActive && timeoutTime; }

protected:
    void OnUpdate() override;
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;

private:
    bool HasShop() const;
    void ShowCountdown(int seconds);
    void StartCountdown();
    void ReviveForGold();
    void OnAdFailed();
    void OnExtraLiveUsed(bool revivedForCurrency);
    void CloseWithoutRevive();
    void OnReviveAttempWithoutMoney();
    void OnStoreMenuClose(CMenuBase& shop);
    void SetAllInteractable(bool state);

    // authored
    Ref<Text> countdown;
    Ref<CUiSwitchableButton> reviveForCurrencyButton;
    Ref<Text> reviveForCurrencyText;
    Ref<Text> hardCurrencytext;
    std::vector<Ref<Button>> buttons; // switched off together
    Ref<SceneObject> playAdButton;
    Ref<SceneObject> shopSign; // shown where there is a shop
    Ref<Animator> buttonAnimator;

    int currentDisplayedText = COUNDOWN_TIME;
    std::optional<float> timeoutTime; // real time; none before the menu stands open and while an ad is asked for
    bool isActive = false;            // its buttons answer; not below the shop
    bool isDecided = false;
    bool adButtonPressed = false;
    int openings = 0;      // an ad may answer when the menu is long open again
    char saveGameLock = 0; // only its address counts
};
