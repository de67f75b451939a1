/*
 * Switches between the champion selection and the detail page, and decides where the back button
 * leads. The button and the escape key both end in Back, which goes to the shop or to the
 * selection depending on backButtonBehaviour. Closing restores the taskbar and returns to the
 * selection.
 */
#include "menus/champions/CChampionsMenu.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CButtonDebugger.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainTabs.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "ui/screens/CMenuCumulativeMarker.h"

DESCRIBE(CChampionsMenu, CVandTabsMenu)
    FIELDS(backButton)
    ATTRIBUTES(NEEDED(backButton))
END

void CChampionsMenu::Init(CVandTabsMenu* menu, int index) {
    CVandTabsMenu::Init(menu, index);
    CButtonDebugger::OnClickAddListener(backButton.Get(), Bind<&CChampionsMenu::Back>(this));
}

void CChampionsMenu::Back() {
    // A switch in this menu or in its parent must end first; a second one isn't started on top of
    // it.
    if (IsSwitching() || ParentMenu()->IsSwitching())
        return;
    if (backButtonBehaviour == EBackButtonBehaviour::Shop)
        ParentMenu()->SwitchTabs(static_cast<int>(CMainTabs::EPage::Shop), true);
    else if (ActiveTab() == Detail)
        SwitchTabs(Selection, true);
}

bool CChampionsMenu::OnEscape() {
    if (CVandTabsMenu::OnEscape())
        return true;
    if (!IsOpened() || ActiveTab() != Detail)
        return false;
    // The key counts as handled even if Back ignores it during a switch, so nothing else reacts to
    // it.
    Back();
    return true;
}

void CChampionsMenu::OnCloseStart() {
    CVandTabsMenu::OnCloseStart();
    CMainMenu::Instance()->HideTaskbar(false); // the page of one champion has hidden it
}

// The next visit starts with the selection.
void CChampionsMenu::Close() {
    // Done before the base class closes the menu, and only if it is open.
    if (IsOpened())
        SwitchTabs(Selection, false);
    CVandTabsMenu::Close();
}

// A locked page shows no badge.
void CChampionsMenu::Lock(bool state) {
    CVandTabsMenu::Lock(state);
    // Marker can return null, in which case there is no badge to hide.
    if (CMenuCumulativeMarker* total = CMainMenu::Instance()->Marker(EMarkerStaticId::ChampionUpgrade))
        total->SetInvisible(state);
}

void CChampionsMenu::LockedMessage() {
    constexpr int firstChapter = 3;
    CVandTabsMenu::LockedMessage();
    CBaseGame::Instance()->PersistentMenuManager().ShowSimpleTooltip(Format(
        "{0} {1}", CTranslation::Instance()->GetText("Menu.Inventory.ChangeHero.ChapterNotReached"), firstChapter));
}
