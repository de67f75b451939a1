#include "ui/menus/CMenuAutoDisableButton.h"
#include "platform/ui/Button.h"

DESCRIBE(CMenuAutoDisableButton, CExtendedBehaviour)
END

void CMenuAutoDisableButton::SetPressable(bool on) {
    // Only the flag: a button of ours would repaint itself, and flash at each opening.
    if (Button* button = CachedButton())
        button->SetInteractable(on);
}
