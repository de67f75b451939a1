/*
 * Adds a whole number to the bar of the base class: both setters pass the fraction on, then read
 * the owner's health itself for the label.
 */
#include "hud/CUiHealthBarPlayer.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/text/Text.h"
#include "platform/ui/Text.h"

DESCRIBE(CUiHealthBarPlayer, CUiHealthBar)
    FIELDS(currentHp)
    ATTRIBUTES(NEEDED(currentHp))
END

void CUiHealthBarPlayer::SetValue(float fraction) {
    CUiHealthBar::SetValue(fraction);
    ShowHealth();
}

void CUiHealthBarPlayer::SetValueRaw(float fraction) {
    CUiHealthBar::SetValueRaw(fraction);
    ShowHealth();
}

void CUiHealthBarPlayer::ShowHealth() {
    if (!Owner())
        return;
    // Rounds up, so 0.2 health still shows as 1, not 0.
    int value = Ceil(Owner()->Health());
    if (value == currentHpVal)
        return;
    currentHpVal = value;
    currentHp->SetText(ToText(value));
}
