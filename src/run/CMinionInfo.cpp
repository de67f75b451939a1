#include "run/CMinionInfo.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticSkills.h"
#include "run/CPlayerInfo.h"

void CMinionInfo::Recalculate(const CPlayerInfo& run) {
    auto count = [&](EAbilityId ability) { return static_cast<float>(run.GetActiveAbilitiesCount(ability)); };
    float trained = static_cast<float>(run.GetSkillLevel(ESkillId::MinionDamage)) *
                    CConfigGameValues::skills()[ESkillId::MinionDamage].bonusValue;
    CritChance = initialInfo.critChance + 0.02f * count(EAbilityId::MinionCriticalBoost);
    Damage = std::max(initialInfo.damage.baseValue *
                          (initialInfo.damage.modificator + 0.25f * count(EAbilityId::MinionDamageBoost) + trained),
                      1.0f);
    FireRateMod = initialInfo.attackSpeed.modificator - 0.1f * count(EAbilityId::MinionAttackSpeedBoost) -
                  (run.HavePerk(EPerkId::GoodBunch) ? 0.2f : 0);
    FireRate = std::max(initialInfo.attackSpeed.baseValue * FireRateMod, 0.1f);
    MoveSpeed = std::max(initialInfo.moveSpeed.CombinedValue(), 1.0f);
}
