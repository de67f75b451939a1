/*
 * Keeps a level for each skill id and turns the levels into bonuses on a hero's starting values.
 * The default constructor enters the configured ids as not learned, and the other one overwrites
 * those that the server sent. ApplyStatsToPlayerInfo then adds to whatever the given info already
 * holds, so calling it twice on the same info doubles the bonuses.
 */
#include "account/CLocalInfoSkills.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticSkills.h"
#include "net/records/STransportSkill.h"
#include "run/CInitialPlayerInfo.h"

CLocalInfoSkills::CLocalInfoSkills() {
    for (ESkillId id : CConfigGameValues::skills().skillIds)
        skills.Add(id, -1);
}

CLocalInfoSkills::CLocalInfoSkills(const std::vector<STransportSkill>& newSkills) : CLocalInfoSkills() {
    for (const STransportSkill& skill : newSkills)
        skills.Set(skill.id, skill.level);
}

int CLocalInfoSkills::GetSkillLevel(ESkillId id) const {
    const int* level = skills.Find(id);
    return level ? *level : -1;
}

void CLocalInfoSkills::ApplyStatsToPlayerInfo(CInitialPlayerInfo& info) const {
    const auto& table = CConfigGameValues::skills().allSkills;
    for (const auto& [id, level] : skills) {
        const auto* skill = table.Find(id);
        if (!skill)
            continue;
        // Level 0 already counts once: with a bonusValue of 5, level 2 gives 15, and -1 gives 0.
        const float bonus = static_cast<float>(level + 1) * skill->bonusValue;
        switch (id) {
        case ESkillId::MaxHealth:
            info.health.baseValue += bonus;
            break;
        case ESkillId::Damage:
            info.damage.modificator += bonus;
            break;
        case ESkillId::AttackSpeed:
            // Subtracted, unlike the other bonuses: training lowers this modificator.
            info.attackSpeed.modificator -= bonus;
            break;
        case ESkillId::CriticalBonus:
            info.critChance += bonus;
            break;
        case ESkillId::Dodge:
            info.dodgeChance += bonus;
            break;
        default:
            break;
        }
    }
}
