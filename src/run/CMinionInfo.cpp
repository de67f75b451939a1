/*
 * Derives a companion's battle stats from its unchanged starting values and the run's abilities,
 * skill and perk, with a lower bound on damage, fire rate and move speed.
 */
#include "run/CMinionInfo.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticPerks.h"
#include "data/CConfigStaticSkills.h"
#include "data/ids/EAbilityId.h"
#include "run/CPlayerInfo.h"

void CMinionInfo::Recalculate(const CPlayerInfo& run) {
    float trained = static_cast<float>(run.GetSkillLevel(ESkillId::MinionDamage)) *
                    CConfigGameValues::skills()[ESkillId::MinionDamage].bonusValue;
    CritChance = initialInfo.critChance + run.AbilityBonus(EAbilityId::MinionCriticalBoost);
    // The shares add up before they multiply the base: base 20, modificator 1, ability 0.2 and
    // skill 0.3 give 20 * 1.5 = 30.
    Damage = std::max(initialInfo.damage.baseValue *
                          (initialInfo.damage.modificator + run.AbilityBonus(EAbilityId::MinionDamageBoost) + trained),
                      1.0f);
    // Bonuses are subtracted because the result scales a time: a smaller factor means faster fire.
    FireRateMod = initialInfo.attackSpeed.modificator - run.AbilityBonus(EAbilityId::MinionAttackSpeedBoost) -
                  (run.HavePerk(EPerkId::GoodBunch) ? CConfigGameValues::perks().Share(EPerkId::GoodBunch) : 0);
    FireRate = std::max(initialInfo.attackSpeed.baseValue * FireRateMod, 0.1f);
    MoveSpeed = std::max(initialInfo.moveSpeed.CombinedValue(), 1.0f);
}
