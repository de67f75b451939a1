#include "menus/shop/CPurchaseConfirmVisualBase.h"
#include "engine/CExtension.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/Text.h"
#include "platform/text/Text.h"

DESCRIBE(CPurchaseConfirmVisualBase, CExtendedBehaviour)
    FIELDS(id, text)
END

void CPurchaseConfirmVisualBase::Set(int amount) { text->SetText(Grouped(amount) + "x"); }
void CPurchaseConfirmVisualBase::SetVisible(bool state) { CExtension::SetEnableCanvas(*CachedCanvasGroup(), state); }
