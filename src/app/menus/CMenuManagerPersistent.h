#pragma once
#include "ui/menus/CMenuManagerBase.h"
#include <exception>

class CUiSimpleTooltip;
class UICFullscreenBlend;

// The menus and covers that outlive every scene.
class CMenuManagerPersistent final : public CMenuManagerBase {
    DESCRIBED(CMenuManagerPersistent)

public:
    void Init() override;
    int GetBaseMenuId() const override;

    void ShowError(const std::exception& pException);
    void ShowSimpleTooltip(std::string_view pText);
    void ShowSimpleTooltipLocalized(std::string_view pLangKey);
    UICFullscreenBlend* FullscreenBlend() const { return fullscreenBlend.Get(); }

private:
    // authored
    Ref<CUiSimpleTooltip> simpleTooltip;
    Ref<UICFullscreenBlend> fullscreenBlend;
};
