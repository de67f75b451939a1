/*
 * Answers the buttons of a gallery page: menus go through the manager, money through
 * CGallery::Current(), which is set only once the gallery has started.
 */
#include "tests/content/gallery/CGalleryMenu.h"
#include "platform/ui/RectTransform.h"
#include "tests/content/gallery/CGallery.h"
#include "tests/content/gallery/CGalleryDialog.h"
#include "ui/menus/CMenuManagerBase.h"
#include "ui/menus/CMenuStrategyBase.h"
#include "ui/widgets/CMultiImageBase.h"

DESCRIBE(CGalleryMenu, CMenuBase)
    FIELDS(id, coinSource, lantern)
    HANDLERS(button_Open, button_Replace, button_Close, button_Earn, button_Pay, button_Leave, button_Ring,
             checkbox_Bless)
END

void CGalleryMenu::button_Open(int menu) { Manager()->OpenMenu(menu); }
void CGalleryMenu::button_Replace(int menu) { Manager()->ReplaceMenu(menu); }
void CGalleryMenu::button_Earn(int coins) { CGallery::Current()->Earn(coins, coinSource->Position()); }
void CGalleryMenu::button_Pay(int coins) { CGallery::Current()->Pay(coins); }

void CGalleryMenu::button_Leave() {
    // The cast holds only while the menu with the id Leave is a CGalleryDialog. The gold in the
    // text is read when the dialog is set up; the purse is emptied by the callback.
    Manager()->OpenMenu(EGalleryMenu::Leave, [](CMenuBase& menu) {
        static_cast<CGalleryDialog&>(menu).InitAsTwoButtons([] { CGallery::Current()->Empty(); },
                                                            "Gallery.Leave.Content", {CGallery::Current()->Gold()});
    });
}

void CGalleryMenu::button_Ring() {
    // Asks for two popups in a row, Toll before Alms.
    for (EGalleryMenu popup : {EGalleryMenu::Toll, EGalleryMenu::Alms})
        Manager()->OpenPopup(popup);
}

void CGalleryMenu::checkbox_Bless(bool blessed) {
    if (lantern)
        lantern->SetImage(blessed ? 1 : 0);
}
