#pragma once
#include "platform/maths/Maths.h"
#include "ui/menus/CMenuManagerBase.h"
#include <exception>

class CUiScreenTooltip;
class CUiSimpleTooltip;
class UICFullscreenBlend;

// The menus and covers that outlive every scene.
class CMenuManagerPersistent final : public CMenuManagerBase {
    DESCRIBED(CMenuManagerPersistent)

public:
    void Init() override;
    int GetBaseMenuId() const override;

    void ShowError(const std::exception& pException);
    // Explains a point of the screen, in pixels, by a bubble that stays until it is hidden.
    void ShowTooltipAt(Vec3 position, std::string_view pText, float pOffset, float pWidth);
    void ShowTooltipAtLocalized(Vec3 position, std::string_view pLangKey, float pOffset, float pWidth);
    void HideTooltip();
    void CloseAllSpecialMenus() { HideTooltip(); }
    void ShowSimpleTooltip(std::string_view pText);
    void ShowSimpleTooltipLocalized(std::string_view pLangKey);
    UICFullscreenBlend* FullscreenBlend() const { return fullscreenBlend.Get(); }

private:
    // authored
    Ref<CUiScreenTooltip> screenTooltip;
    Ref<CUiSimpleTooltip> simpleTooltip;
    Ref<UICFullscreenBlend> fullscreenBlend;
};
