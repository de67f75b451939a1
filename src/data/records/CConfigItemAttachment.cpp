/*
 * Computes an attachment's damage and power from its level, with an increase that build derives
 * from the base damage if it is 0.
 */
#include "data/records/CConfigItemAttachment.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Sprite.h"
#include <algorithm>
#include <cmath>

DESCRIBE(CConfigItemAttachment, CConfigItemBase)
    FIELDS(Damage, DamageIncreaseByLevel)
    ATTRIBUTES(NEEDED(Damage))
END

void CConfigItemAttachment::OnBuild(BuildContext& context) {
    CConfigItemBase::OnBuild(context);
    // Damage 24 gives 2; damage 4 would round to 0, so the increase is at least 1.
    if (DamageIncreaseByLevel == 0)
        DamageIncreaseByLevel = std::max(std::round(Damage / 10), 1.0f); // rounded, as it is displayed
}

float CConfigItemAttachment::GetDamageByLevel(int level) const {
    return Damage + DamageIncreaseByLevel * ClampedLevel(level);
}

int CConfigItemAttachment::GetPower(int level) const {
    // Damage 30 gives 30 * 10 / 20 = 15 before the rarity bonus.
    return RoundHalfEven(GetDamageByLevel(level) * 10 / C_POWER_BALANC_CONST) + GetPowerRarityBonus();
}
