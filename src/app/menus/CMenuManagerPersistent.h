#pragma once
#include "app/menus/EMenuPersistent.h"
#include "platform/maths/Maths.h"
#include "ui/menus/CMenuManagerBase.h"
#include <deque>
#include <exception>

class CUiMenuDialog;
class CUILoadingScreen;
class CUiScreenTooltip;
class CUiServerWaitingScreen;
class CUiSimpleTooltip;
class UICFullscreenBlend;

// The menus and covers that outlive every scene.
class CMenuManagerPersistent final : public CMenuManagerBase {
    DESCRIBED(CMenuManagerPersistent)

public:
    void Init() override;
    int GetBaseMenuId() const override;

    // For whoever needs an answer: his question comes as soon as no other one is open, in the order of asking.
    // show says what the dialog shows. OpenMenu refuses a dialog that is open already.
    using OnDialog = std::function<void(CUiMenuDialog&)>;
    void Ask(OnDialog show, bool closeCurrent = false, EMenuPersistent dialog = EMenuPersistent::Dialog);
    void OnMenuClose(CMenuBase& menu) override;

    void ShowError(const std::exception& exception); // leads to the connecting screen

    // What covers
    CUILoadingScreen* LoadingScreen() const { return loadingscreen.Get(); }
    CUiServerWaitingScreen* ServerWaitingScreen() const { return serverWaitingScreen.Get(); }
    CUiServerWaitingScreen* InAppWaitingScreen() const { return inAppWaitingScreen.Get(); }
    UICFullscreenBlend* FullscreenBlend() const { return fullscreenBlend.Get(); }
    void SetActiveServerWaitingScreen(bool state); // while the game server is asked
    void SetActiveInappWaitingScreen(bool state);  // while the store is asked
    void Clear(); // a clean picture: nothing covers, asks or explains any more, and no open question gets its answer

    // Explains a point of the screen, in pixels, by a bubble that stays until it is hidden.
    void ShowTooltipAt(Vec3 position, std::string_view text, float offset, float width);
    void ShowTooltipAtLocalized(Vec3 position, std::string_view langKey, float offset, float width);
    void HideTooltip();
    void CloseAllSpecialMenus() { HideTooltip(); }
    void ShowSimpleTooltip(std::string_view text);
    void ShowSimpleTooltipLocalized(std::string_view langKey);
    void TestSimpleTooltip() { ShowSimpleTooltip("TEST"); }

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
    Ref<CUILoadingScreen> loadingscreen;
    Ref<CUiServerWaitingScreen> serverWaitingScreen;
    Ref<CUiServerWaitingScreen> inAppWaitingScreen;
    Ref<CUiSimpleTooltip> simpleTooltip;
    Ref<UICFullscreenBlend> fullscreenBlend;
};

void Explain(std::string_view textKey); // in a bubble that goes by itself
