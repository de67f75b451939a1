/*
 * Shows one ability as a tinted sprite and a row of pips, both picked by how many copies the hero
 * holds.
 */
#include "hud/menus/CUiIngameAbilityIcon.h"
#include "battle/Battle.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/records/CConfigAbility.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/ui/Image.h"
#include "run/CPlayerInfo.h"

DESCRIBE(CUiIngameAbilityIcon, CExtendedBehaviourBase)
    FIELDS(icon, pips)
    ATTRIBUTES(NEEDED(icon))
END

void CUiIngameAbilityIcon::SetAbility(EAbilityId newAbility) {
    ability = newAbility;
    int held = Run().GetActiveAbilitiesCount(ability);
    // Without a config the icon keeps its last sprite and tint, but the pips still change.
    if (auto* config = CResources::GetAbilityConfig(ability)) {
        icon->SetSprite(config->GetSprite(held));
        icon->SetColor(config->tint);
    }
    // With 2 copies held, pips 0 and 1 are on and the others off.
    for (size_t i = 0; i < pips.size(); i++)
        pips[i]->SetActive(static_cast<int>(i) < held);
}
