#include "ui/menus/CMenuAutoDisableButton.h"
#include "platform/ui/Button.h"

DESCRIBE(CMenuAutoDisableButton, CExtendedBehaviour)
END

void CMenuAutoDisableButton::SetPressable(bool on) {
    // Only the flag: CButton::SetInteractable would also repaint the button, which then flickers at each opening.
    if (Button* button = CachedButton())
        button->SetInteractable(on);
}
