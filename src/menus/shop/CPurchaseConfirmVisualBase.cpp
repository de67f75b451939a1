/*
 * Writes an amount with grouped digits into the text of a visual, and shows or hides the visual
 * through its canvas group instead of deactivating its object.
 */
#include "menus/shop/CPurchaseConfirmVisualBase.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/text/Text.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Text.h"

DESCRIBE(CPurchaseConfirmVisualBase, CExtendedBehaviour)
    FIELDS(id, text)
    ATTRIBUTES(NEEDED(text))
END

void CPurchaseConfirmVisualBase::Set(int amount) { text->SetText(GroupDigits(amount) + "x"); }
void CPurchaseConfirmVisualBase::SetVisible(bool state) { CExtension::SetEnableCanvas(*CachedCanvasGroup(), state); }
