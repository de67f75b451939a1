#pragma once
#include "menus/main/CMenuMainBase.h"

class RectTransform;
class Text;

// Congratulates the player on a new account level and shows its reward: one window for each level.
class CNewUserLevelPopup final : public CMenuMainBase<EMenuMain::NewUserLevel> {
    DESCRIBED(CNewUserLevelPopup)

public:
    // Shows the level after newLastSeenLevel. newOnFinish runs after the last one.
    void SetValues(int newLastSeenLevel, int level, std::function<void()> newOnFinish);
    void Confirm();

    EMenuResult CanCloseByEscape() override { return EMenuResult::Denied; }
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;

protected:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;
    void SetPressable(bool) override {} // Confirm remembers an early press

private:
    void Credit();

    // authored
    Ref<Button> claimButton;
    Ref<Text> levelNumber, goldReward, energyReward, skillPointsReward, perkPointsReward;
    Ref<CanvasGroup> perkReward;
    Ref<RectTransform> window;
    std::vector<Ref<CanvasGroup>> around; // fades first, so that the window's movement is visible

    bool confirmMutex = false;   // this level's reward is collected
    bool alreadyClicked = false; // before the opening animation ended
    int currentLevel = 0;
    int lastSeenLevel = 0;
    bool perkGained = false;
    int skillPoints = 0;
    std::function<void()> onFinish;
    Vec3 originalWindowPosition;
};
