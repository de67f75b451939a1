#pragma once
#include "app/menus/EMenuPersistent.h"
#include "platform/maths/Maths.h"
#include "platform/text/Format.h"
#include "ui/menus/CMenuManagerBase.h"
#include <deque>
#include <exception>

class CUiMenuDialog;
class CUILoadingScreen;
class CUiScreenTooltip;
class CUiServerWaitingScreen;
class CUiSimpleTooltip;
class UICFullscreenBlend;

// The menus and overlays that are available in all scenes.
class CMenuManagerPersistent final : public CMenuManagerBase {
    DESCRIBED(CMenuManagerPersistent)

public:
    void Init() override;
    int GetBaseMenuId() const override;

    // Opens the dialog when no other question is open, in the order of the calls. `show` fills the dialog. (OpenMenu
    // fails if the dialog is already open.)
    using OnDialog = std::function<void(CUiMenuDialog&)>;
    void Ask(OnDialog show, bool closeCurrent = false, EMenuPersistent dialog = EMenuPersistent::Dialog);
    void OnMenuOpenStart(CMenuBase&) override { FadeTooltips(); }
    void OnMenuClose(CMenuBase& menu) override;

    void ShowError(const std::exception& exception); // then restarts at the connecting screen

    // Overlays
    CUILoadingScreen* LoadingScreen() const { return loadingscreen.Get(); }
    CUiServerWaitingScreen* ServerWaitingScreen() const { return serverWaitingScreen.Get(); }
    CUiServerWaitingScreen* InAppWaitingScreen() const { return inAppWaitingScreen.Get(); }
    UICFullscreenBlend* FullscreenBlend() const { return fullscreenBlend.Get(); }
    void SetActiveServerWaitingScreen(bool state); // during a request to the game server
    void SetActiveInappWaitingScreen(bool state);  // during a request to the store
    void Clear(); // closes all overlays, menus and tooltips, and drops waiting questions

    // Shows a tooltip at a position in pixels, until it is hidden.
    void ShowTooltipAt(Vec3 position, std::string_view text, float offset, float width);
    void ShowTooltipAtLocalized(Vec3 position, std::string_view langKey, float offset, float width);
    void HideTooltip();
    void CloseAllSpecialMenus() { HideTooltip(); }
    void ShowSimpleTooltip(std::string_view text);
    void ShowSimpleTooltipLocalized(std::string_view langKey);
    void HideSimpleTooltip();
    void FadeTooltips(); // when the page that they concern disappears or is covered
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

// In a tooltip that disappears by itself. `args` replace {0}, {1} and so on in the text.
void Explain(std::string_view textKey, std::initializer_list<FormatArgument> args = {});
