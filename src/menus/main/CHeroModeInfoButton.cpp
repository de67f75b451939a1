/*
 * Connects the button on the same object to the main menu. The menu and the button's world centre
 * are looked up at the click, so the bubble gets the button's current place.
 */
#include "menus/main/CHeroModeInfoButton.h"
#include "app/widgets/CButtonDebugger.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "platform/ui/Button.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(CHeroModeInfoButton, CExtendedBehaviour)
END

void CHeroModeInfoButton::OnCreate() {
    CButtonDebugger::OnClickAddListener(Get<Button>(), Bind(this, [this] {
                                            CMainMenu::Instance()->MainMenuManager()->ShowHeroModeInfo(
                                                CachedRectTransform()->WorldCenter());
                                        }));
}
