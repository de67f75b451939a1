/*
 * Opens the settings menu when the component starts, through the persistent menus of the global
 * game instance, which must exist by then.
 */
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "engine/CExtendedBehaviour.h"

// Opens the settings over the running game.
class settingsOpener final : public CExtendedBehaviour {
    DESCRIBED(settingsOpener)

protected:
    void OnStart() override { CBaseGame::Instance()->PersistentMenuManager().OpenMenu(EMenuPersistent::Settings); }
};

DESCRIBE(settingsOpener, CExtendedBehaviour)
END
