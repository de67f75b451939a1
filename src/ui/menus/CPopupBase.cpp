/*
 * Deactivates a closing popup before reporting it to its manager; without a manager nothing is
 * reported.
 */
#include "ui/menus/CPopupBase.h"
#include "ui/menus/CMenuManagerBase.h"

DESCRIBE(CPopupBase, CMenuBase)
    FIELDS(priority)
END

void CPopupBase::OnClose() {
    SetMenuActive(false);
    ReportClosed();
}

void CPopupBase::ReportClosed() {
    if (CMenuManagerBase* owner = Manager())
        owner->OnPopupClose(*this);
}
