/*
 * Fills the gaps in a champion's row during the build and computes his stats for a level. The
 * level methods rely on the increases that OnBuild has set.
 */
#include "data/records/CConfigChampion.h"
#include "data/records/CompleteModel.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/Clip.h"
#include "platform/content/BuildContext.h"
#include "platform/render/Sprite.h"
#include <algorithm>

DESCRIBE(CConfigChampion::SDefaultVisuals)
    FIELDS(Headgear, Head, Torso, Legs, BootL, BootR)
END

DESCRIBE(CConfigChampion, Record)
    FIELDS(Id, Portrait, PremiumBanner, PremiumAnimation, DefaultVisuals, IngameTemplate, BaseMoveSpeed, BaseHealth,
           HealthIncreaseByLevel, BaseDamage, DamageIncreaseByLevel, BaseCriticalChance, BaseDodgeChance)
    ATTRIBUTES(NEEDED(DefaultVisuals, BaseMoveSpeed, BaseHealth, BaseDamage))
END

void CConfigChampion::OnBuild(BuildContext& context) {
    std::string name = EnumName(Id);
    // Only missing pictures are replaced, both by the one that bears his name.
    for (Ref<Sprite>* sprite : {&Portrait, &PremiumBanner})
        if (!*sprite)
            *sprite = Content::Load<Sprite>("picture:" + name);
    // Zero means "not authored", so a champion can't have a flat stat. A health of 200 gains 5 per
    // level and reaches 600 at level 80.
    if (HealthIncreaseByLevel == 0)
        HealthIncreaseByLevel = BaseHealth / 40;
    if (DamageIncreaseByLevel == 0)
        DamageIncreaseByLevel = BaseDamage / 10;
    bool isFirst = Id == EChampionId::Champ1YoungPriest;
    CompleteModel(IngameTemplate, isFirst ? EBundleId::TutorialCore : EBundleId::Equpment, name, name, context);
}

static float AtLevel(float base, float increase, int level) {
    // Level 100 counts as 80, and a negative level as 0.
    return base + increase * static_cast<float>(std::clamp(level, 0, 80));
}

float CConfigChampion::GetHPByLevel(int level) const { return AtLevel(BaseHealth, HealthIncreaseByLevel, level); }

float CConfigChampion::GetDamageByLevel(int level) const { return AtLevel(BaseDamage, DamageIncreaseByLevel, level); }
