#include "ui/menus/CPopupBase.h"
#include "ui/menus/CMenuManagerBase.h"

DESCRIBE(CPopupBase, CMenuBase)
    FIELDS(priority)
END

void CPopupBase::OnClose() {
    SetMenuActive(false);
    if (CMenuManagerBase* owner = Manager())
        owner->OnPopupClose(*this);
}
