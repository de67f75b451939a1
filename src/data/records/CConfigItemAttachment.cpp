#include "data/records/CConfigItemAttachment.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Sprite.h"
#include <algorithm>

DESCRIBE(CConfigItemAttachment, CConfigItemBase)
    FIELDS(Damage, DamageIncreaseByLevel)
    MARKS(NEEDED(Damage))
END

void CConfigItemAttachment::OnBuild(BuildReport& report) {
    CConfigItemBase::OnBuild(report);
    if (DamageIncreaseByLevel == 0)
        DamageIncreaseByLevel = std::max(Damage / 10, 1.0f); // less would read as nothing
}

float CConfigItemAttachment::GetDamageByLevel(int level) const {
    return Damage + DamageIncreaseByLevel * HeldLevel(level);
}

int CConfigItemAttachment::GetPower(int level) const {
    return RoundHalfEven(GetDamageByLevel(level) * 10 / C_POWER_BALANC_CONST) + GetPowerRarityBonus();
}
