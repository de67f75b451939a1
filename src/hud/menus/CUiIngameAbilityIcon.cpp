#include "hud/menus/CUiIngameAbilityIcon.h"
#include "battle/run/CPlayerInfo.h"
#include "data/CResources.h"
#include "data/records/CConfigAbility.h"
#include "hud/Mission.h"
#include "platform/interface/Image.h"

DESCRIBE(CUiIngameAbilityIcon, CExtendedBehaviourBase)
    FIELDS(icon)
END

void CUiIngameAbilityIcon::SetAbility(EAbilityId newAbility) {
    ability = newAbility;
    if (auto* config = CResources::GetAbilityConfig(ability))
        icon->SetSprite(config->GetSprite(Mission::Run().GetActiveAbilitiesCount(ability)));
}
