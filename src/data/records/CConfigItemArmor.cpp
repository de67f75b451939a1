/*
 * Computes an armor's health and power from its level. Build fills a missing increase per level,
 * GetHealthByLevel adds the increases and the skill bonus, and GetPower turns that health into a
 * number to compare.
 */
#include "data/records/CConfigItemArmor.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticSkills.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Sprite.h"

DESCRIBE(CConfigItemArmor, CConfigItemBase)
    FIELDS(armorType, maxHealth, maxHealthIncreaseByLevel, equipVisual)
    ATTRIBUTES(NEEDED(armorType, maxHealth, equipVisual))
END

std::function<int()> CConfigItemArmor::armorQualityLevel;

void CConfigItemArmor::OnBuild(BuildContext& context) {
    CConfigItemBase::OnBuild(context);
    // 0 means unset: a maxHealth of 200 gives 20 per level.
    if (maxHealthIncreaseByLevel == 0)
        maxHealthIncreaseByLevel = maxHealth / 10;
}

float CConfigItemArmor::GetHealthByLevel(int level) const {
    float health = maxHealth + maxHealthIncreaseByLevel * ClampedLevel(level);
    if (!armorQualityLevel)
        return health;
    float bonus = CConfigGameValues::skills()[ESkillId::ArmorQuality].bonusValue;
    // A skill level of -1 gives the factor 1; level 0 with a bonus of 0.05 gives 1.05.
    return health * (static_cast<float>(armorQualityLevel() + 1) * bonus + 1);
}

int CConfigItemArmor::GetPower(int level) const {
    // 500 health gives 500 * 10 / 25 = 200 before the rarity bonus.
    return RoundHalfEven(GetHealthByLevel(level) * 10 / C_POWER_BALANC_CONST) + GetPowerRarityBonus();
}
