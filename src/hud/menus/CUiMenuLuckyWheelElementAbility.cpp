/*
 * Shows an ability on a field of the wheel. The base stores the reward and places the element,
 * then the icon is set; a tap on the info button reads the stored reward again for its tooltip.
 */
#include "hud/menus/CUiMenuLuckyWheelElementAbility.h"
#include "data/ids/EAbilityId.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/menus/AbilityTooltip.h"
#include "hud/menus/CUiIngameAbilityIcon.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(CUiMenuLuckyWheelElementAbility, CUiMenuLuckyWheelElementBase)
    FIELDS(icon, info)
    ATTRIBUTES(NEEDED(icon, info))
    HANDLERS(OnInfoButtonClick)
END

void CUiMenuLuckyWheelElementAbility::Init(const SLuckyWheelReward& reward, Transform& trans) {
    CUiMenuLuckyWheelElementBase::Init(reward, trans);
    icon->SetAbility(reward.ability.value_or(EAbilityId::None));
}

void CUiMenuLuckyWheelElementAbility::OnInfoButtonClick() {
    // isSpinning is set by the menu through OnSpinning.
    if (!isSpinning)
        ShowAbilityTooltip(Reward().ability.value_or(EAbilityId::None), *info, 0.35f);
}
