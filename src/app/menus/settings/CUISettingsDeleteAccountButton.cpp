/*
 * Opens a dialog with a single button on a click; nothing is deleted here. The callback passed to
 * Ask fills in the texts of the dialog by their language keys.
 */
#include "app/menus/settings/CUISettingsDeleteAccountButton.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiMenuDialog.h"

DESCRIBE(CUISettingsDeleteAccountButton, CExtendedBehaviour)
    HANDLERS(button_Click)
END

void CUISettingsDeleteAccountButton::button_Click() {
    CBaseGame::Instance()->PersistentMenuManager().Ask([](CUiMenuDialog& dialog) {
        dialog.InitAsOneButton(nullptr, "DialogMenu.Settings.DeleteAccount")
            .SetConfirmButtonText("Menu.Dialog.Ok")
            .SetHeaderText("Menu.DeleteAccount.Title");
    });
}
