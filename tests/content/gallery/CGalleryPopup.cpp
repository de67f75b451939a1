/*
 * Closes a popup when its time is up or at a tap.
 */
#include "tests/content/gallery/CGalleryPopup.h"
#include "ui/menus/CMenuManagerBase.h"

DESCRIBE(CGalleryPopup, CPopupBase)
    FIELDS(id, seconds)
    HANDLERS(button_Close)
END

void CGalleryPopup::MenuOpenStart() {
    CPopupBase::MenuOpenStart();
    StartRoutine(Stay());
}

Routine CGalleryPopup::Stay() {
    co_await RealSeconds(seconds);
    button_Close();
}

void CGalleryPopup::button_Close() {
    // After a tap Stay still ends, and must not close another popup then.
    if (IsActive())
        Manager()->CloseCurrentPopup();
}
