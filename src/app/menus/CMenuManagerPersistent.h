#pragma once
#include "app/menus/EMenuPersistent.h"
#include "platform/maths/Maths.h"
#include "ui/menus/CMenuManagerBase.h"
#include <deque>
#include <exception>

class CUiMenuDialog;
class CUiScreenTooltip;
class CUiSimpleTooltip;
class UICFullscreenBlend;

// The menus and covers that outlive every scene.
class CMenuManagerPersistent final : public CMenuManagerBase {
    DESCRIBED(CMenuManagerPersistent)

public:
    void Init() override;
    int GetBaseMenuId() const override;

    // For whoever needs an answer: his question comes as soon as no other one is open, in the order of asking.
    // pShow says what the dialog shows. OpenMenu refuses a dialog that is open already.
    using OnDialog = std::function<void(CUiMenuDialog&)>;
    void Ask(OnDialog pShow, bool pCloseCurrent = false, EMenuPersistent pDialog = EMenuPersistent::Dialog);
    void OnMenuClose(CMenuBase& menu) override;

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
    struct SQuestion {
        OnDialog Show;
        bool CloseCurrent;
        EMenuPersistent Dialog;
    };
    bool IsAsking();
    void AskNext();

    std::deque<SQuestion> questions;

    // authored
    Ref<CUiScreenTooltip> screenTooltip;
    Ref<CUiSimpleTooltip> simpleTooltip;
    Ref<UICFullscreenBlend> fullscreenBlend;
};
