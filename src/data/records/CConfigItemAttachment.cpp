#include "data/records/CConfigItemAttachment.h"
#include "platform/render/Sprite.h"
#include <algorithm>
#include <cmath>

DESCRIBE(CConfigItemAttachment, CConfigItemBase)
    FIELDS(Damage, DamageIncreaseByLevel)
END

void CConfigItemAttachment::OnBuild(BuildReport& report) {
    CConfigItemBase::OnBuild(report);
    if (DamageIncreaseByLevel == 0)
        DamageIncreaseByLevel = std::max(std::round(Damage / 10), 1.0f); // as it is read
}

float CConfigItemAttachment::GetDamageByLevel(int pLevel) const {
    return Damage + DamageIncreaseByLevel * HeldLevel(pLevel);
}

int CConfigItemAttachment::GetPower(int pLevel) const {
    return RoundHalfEven(GetDamageByLevel(pLevel) * 10 / C_POWER_BALANC_CONST) + GetPowerRarityBonus();
}
