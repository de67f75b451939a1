/*
 * Opens a tooltip for the card's ability, placed by the card's own rectangle, when its button is
 * clicked.
 */
#include "hud/menus/CUiMenuAirDropElementInfo.h"
#include "hud/menus/AbilityTooltip.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(CUiMenuAirDropElementInfo, CUiMenuAirDropElementBase)
    HANDLERS(OnInfoButtonClick)
END

void CUiMenuAirDropElementInfo::OnInfoButtonClick() {
    ShowAbilityTooltip(Reward.ability, *CachedRectTransform(), 0.35f);
}
