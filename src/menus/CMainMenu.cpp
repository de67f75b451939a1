/*
 * Starts the shared parts of the main menu and gives the pages access to them. Init prepares the
 * blocker, the markers and the tray before the tabs, so that pages find them ready. A part may be
 * left out: Init then skips it and its getter returns null.
 */
#include "menus/CMainMenu.h"
#include "platform/sound/Sound.h"
#include "ui/screens/CMenuMarkerController.h"
#include "ui/screens/CTrayIconBar.h"
#include "ui/widgets/CClickBlocker.h"

DESCRIBE(CMainMenu, CSingleton<CMainMenu>)
    FIELDS(mainTabs, clickBlocker, markerController, trayIconBar)
END

void CMainMenu::Init() {
    if (clickBlocker)
        clickBlocker->Init();
    if (markerController) // before the pages, which hang their badges on it
        markerController->Init();
    if (trayIconBar)
        trayIconBar->Init();
    if (mainTabs)
        mainTabs->Init(nullptr, 0);
}

CClickBlocker* CMainMenu::ClickBlocker() const { return clickBlocker.Get(); }
CMenuMarkerController* CMainMenu::MarkerController() const { return markerController.Get(); }
CTrayIconBar* CMainMenu::TrayIconBar() const { return trayIconBar.Get(); }

void CMainMenu::PlaySound(uint32_t soundId) { Sound::Post(soundId, &GetObject()); }
