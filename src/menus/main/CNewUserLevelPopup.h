#pragma once
#include "menus/main/CMenuMainBase.h"

class RectTransform;
class Text;

// A new level of the account has its moment: one window for each, with what it brings.
class CNewUserLevelPopup final : public CMenuMainBase<EMenuMain::NewUserLevel> {
    DESCRIBED(CNewUserLevelPopup)

public:
    // Shows the level after lastSeenLevel. onFinish runs after the last one.
    void SetValues(int newLastSeenLevel, int level, std::function<void()> newOnFinish);
    void Confirm();

    EMenuResult CanCloseByEscape() override { return EMenuResult::Denied; }
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;

protected:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;

private:
    void Credit();

    // authored
    Ref<Button> claimButton;
    Ref<Text> levelNumber, goldReward, energyReward, skillPointsReward, perkPointsReward;
    Ref<CanvasGroup> perkReward;
    Ref<RectTransform> window;
    std::vector<Ref<CanvasGroup>> around; // goes first, so that he sees where the window flies

    bool confirmMutex = false;   // this level's gifts are taken
    bool alreadyClicked = false; // while it was still opening
    int currentLevel = 0;
    int lastSeenLevel = 0;
    bool perkGained = false;
    int skillPoints = 0;
    std::function<void()> onFinish;
    Vec3 originalWindowPosition;
};
