#include "data/records/CConfigItemMinion.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/ids/EItemId.h"
#include "data/records/BareModel.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/content/BuildReport.h"
#include "platform/render/Sprite.h"

DESCRIBE(CConfigItemMinion, CConfigItemBase)
    FIELDS(equipVisual, damage, damageIncreaseByLevel, attackSpeedInSecs, moveSpeed, fireAnimDuration, weapon, aiId,
           ability)
    MARKS(NEEDED(equipVisual, damage, attackSpeedInSecs, moveSpeed, weapon, aiId))
END

void CConfigItemMinion::OnBuild(BuildReport& report) {
    if (!icon)
        icon = Content::Load<Sprite>("picture:" + EnumName(aiId));
    CompleteModel(menuGraphics, EBundleId::Equpment, EnumName(itemId), EnumName(aiId), report);
    CConfigItemBase::OnBuild(report);
    if (damageIncreaseByLevel == 0)
        damageIncreaseByLevel = damage / 10;
}

float CConfigItemMinion::GetDamageByLevel(int level) const { return damage + damageIncreaseByLevel * HeldLevel(level); }

float CConfigItemMinion::GetDPSByLevel(int level) const { return GetDamageByLevel(level) / attackSpeedInSecs; }

int CConfigItemMinion::GetPower(int level) const {
    int bonus = GetPowerRarityBonus();
    return level * bonus / 10 + bonus * 2 + 10;
}
