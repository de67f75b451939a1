/*
 * Builds a companion item and computes its damage, damage per second and power. Its looks are
 * found by the name of its fighter, the aiId, and build checks that this fighter carries the
 * item's weapon.
 */
#include "data/records/CConfigItemMinion.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigAi.h"
#include "data/records/CompleteModel.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/content/BuildContext.h"
#include "platform/render/Sprite.h"
#include "platform/text/Format.h"
#include <algorithm>

DESCRIBE(CConfigItemMinion, CConfigItemBase)
    FIELDS(equipVisual, damage, damageIncreaseByLevel, attackSpeedInSecs, moveSpeed, fireAnimDuration, weapon, aiId,
           ability)
    ATTRIBUTES(NEEDED(equipVisual, damage, attackSpeedInSecs, moveSpeed, weapon, aiId))
END

void CConfigItemMinion::OnBuild(BuildContext& context) {
    // Comes before the base's OnBuild, which would look for a picture with the item's name
    // instead.
    if (!icon)
        icon = Content::Load<Sprite>("picture:" + EnumName(aiId));
    // The base passes the item's name as the recipe, too, so the model must be completed by the
    // aiId before it runs.
    CompleteModel(menuGraphics, EBundleId::Equpment, EnumName(itemId), EnumName(aiId), context);
    CConfigItemBase::OnBuild(context);
    // 0 means unset: damage 35 gives 3.5 per level, unrounded.
    if (damageIncreaseByLevel == 0)
        damageIncreaseByLevel = damage / 10;
    const CConfigAi* fighter = CResources::GetEnemyConfig(aiId);
    auto isItsWeapon = [this](const CConfigEnemyWeapon* carried) { return carried->id == weapon; };
    // An aiId without a fighter gets the same error; the null test must stay first, as Carried()
    // needs a fighter.
    if (!fighter || std::ranges::none_of(fighter->Carried(), isItsWeapon))
        context.Error(Format("{0} doesn't carry {1}: list it in its 'extraWeapons'", aiId, weapon), this);
}

float CConfigItemMinion::GetDamageByLevel(int level) const {
    return damage + damageIncreaseByLevel * ClampedLevel(level);
}

// Divides by the time between two attacks, which must not be 0: 30 damage every 1.5 s gives 20.
float CConfigItemMinion::GetDPSByLevel(int level) const { return GetDamageByLevel(level) / attackSpeedInSecs; }

int CConfigItemMinion::GetPower(int level) const {
    int bonus = GetPowerRarityBonus();
    // A bonus of 20 at level 5 gives 10 + 40 + 10 = 60. The integer division drops fractions.
    return level * bonus / 10 + bonus * 2 + 10;
}
