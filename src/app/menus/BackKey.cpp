/*
 * Reads the back key and passes a press on to the persistent menus.
 */
#include "app/menus/BackKey.h"
#include "app/CBaseGame.h"
#include "app/config/CConfigDebug.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "platform/device/Input.h"

bool BackKey::IsPressed() {
    return Input::Pressed(Key::Escape) || (CConfigDebug::Switches().useF1AsEscape && Input::Pressed(Key::F1));
}

void BackKey::ForwardToPersistentMenus() {
    // Scenes can ask before the game object exists, so its absence is tested before Instance() is
    // used.
    if (IsPressed() && !CBaseGame::IsNull())
        CBaseGame::Instance()->PersistentMenuManager().TryEscapeCurrentMenu();
}
