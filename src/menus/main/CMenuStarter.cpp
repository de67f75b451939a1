/*
 * Calls CreateInstance() as soon as its own object is created.
 */
#include "menus/main/CMenuStarter.h"
#include "menus/main/CMainMenu.h"

DESCRIBE(CMenuStarter, CExtendedBehaviour)
END

void CMenuStarter::OnCreate() { CMainMenu::CreateInstance(); }
