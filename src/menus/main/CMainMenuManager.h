#pragma once
#include "data/ids/ERewardId.h"
#include "menus/main/EMenuMain.h"
#include "ui/menus/CMenuManagerBase.h"

class CHeroModeHintBubble;
class CUiServerWaitingScreen;
class CCrateInfoBubble;
class CUiSimpleTooltip;

// Manages the menus that open above the pages of the main menu, and handles the Back key.
class CMainMenuManager final : public CMenuManagerBase {
    DESCRIBED(CMainMenuManager)

public:
    INNER_ENUM(ECustomTooltipId, int32_t, None = 0, HeroMaxedOut = 1)
    struct SCustomTooltip {
        DESCRIBED(SCustomTooltip)
        ECustomTooltipId Id = ECustomTooltipId::None;
        Ref<CUiSimpleTooltip> Tooltip;
    };

    void Init() override;
    int GetBaseMenuId() const override;
    void OnMenuOpenStart(CMenuBase&) override; // hides explanations of what it covers
    void ShowCustomTooltip(ECustomTooltipId id, std::string_view text);
    void ShowHeroModeInfo(Vec3 position);
    void SetActiveWaitingScreen(bool state);             // covers the pages, but not the dialogs and the loading screen
    void ShowCrateInfo(Vec3 position, ERewardId reward); // content for the player's highest chapter

protected:
    void OnUpdate() override;

private:
    void Escape();

    // authored
    Ref<CHeroModeHintBubble> heroModeInfo;
    Ref<CUiServerWaitingScreen> waitingScreen;
    Ref<CCrateInfoBubble> crateInfo;
    std::vector<SCustomTooltip> customTooltips;
};
