#pragma once
#include "menus/main/EMenuMain.h"
#include "ui/menus/CMenuManagerBase.h"

class CUiSimpleTooltip;

// What opens over the pages of the main menu: sheets, packs, bubbles. It also takes the phone's Back key.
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
    void ShowCustomTooltip(ECustomTooltipId id, std::string_view text);

protected:
    void OnUpdate() override;

private:
    void Escape();

    // authored
    std::vector<SCustomTooltip> customTooltips;
};
