/*
 * Opens the crate bubble at the centre of the button when it is clicked. The main menu is looked
 * up at each click, so without one a click does nothing.
 */
#include "menus/crates/CCrateInfoButton.h"
#include "engine/CExtension.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(CCrateInfoButton, CExtendedBehaviour)
    FIELDS(reward)
END

void CCrateInfoButton::OnCreate() {
    btn = Get<Button>();
    // The reward is read at the click, so the owner may change it after creation.
    btn->clicked.Add(Bind(this, [this] {
        if (CMainMenuManager* menus = CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->MainMenuManager())
            menus->ShowCrateInfo(CachedRectTransform()->WorldCenter(), reward);
    }));
}

void CCrateInfoButton::SetVisible(bool state) { CExtension::SetEnableCanvas(*Get<CanvasGroup>(), state); }

void CCrateInfoButton::SetInteractable(bool state) {
    CanvasGroup& group = *Get<CanvasGroup>();
    group.SetInteractable(state);
    group.SetCatchesPointer(state);
}
