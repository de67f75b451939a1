#include "data/CConfigStaticSkillsBase.h"
#include "data/Rows.h"
#include "platform/text/Text.h"
#include <stdexcept>

void CConfigStaticSkillsBase::Build() {
    Init();
    if (static_cast<int>(PricesByLevel.size()) != GetMaxLevelTotal() + 1)
        throw std::logic_error(
            "Number of skill levels with defined price is not equal to actual number of attainable levels");
}

void CConfigStaticSkillsBase::AddSkill(ESkillId pId, EPlayerStatBonus pBonusType, float pValue,
                                       int pMinimumPlayerLevel) {
    allSkills.Add(pId, {pId, pBonusType, pValue, pMinimumPlayerLevel});
    skillIds.push_back(pId);
}

void CConfigStaticSkillsBase::AddNextLevelPrice(int pCoins, int pPoints) { PricesByLevel.push_back({pCoins, pPoints}); }

void CConfigStaticSkillsBase::AddLevelLimit(int pPlayerLevel, int pSkillLevelLimit) {
    if (!MaxLevelThresholds.empty() && pPlayerLevel <= MaxLevelThresholds.rbegin()->first)
        throw std::logic_error("Skill level limits should be added in ascending order");
    MaxLevelThresholds[pPlayerLevel] = pSkillLevelLimit - 1;
}

const CConfigStaticSkillsBase::SStaticSkillsData& CConfigStaticSkillsBase::operator[](ESkillId pSkillId) const {
    return RowOf("Skills", allSkills, pSkillId);
}

const CConfigStaticSkillsBase::SSkillPrice& CConfigStaticSkillsBase::GetSkillPrice(int pLevel) const {
    return EntryOf("Skill levels", PricesByLevel, pLevel);
}

int CConfigStaticSkillsBase::GetMaxLevelByPlayerLevel(int pPlayerLevel) const {
    auto next = MaxLevelThresholds.upper_bound(pPlayerLevel);
    return next == MaxLevelThresholds.begin() ? next->second : std::prev(next)->second;
}

int CConfigStaticSkillsBase::GetNextLevelThreshold(int pPlayerLevel) const {
    auto next = MaxLevelThresholds.upper_bound(pPlayerLevel);
    if (next == MaxLevelThresholds.end())
        throw IndexOutOfRange("No account level above " + ToText(pPlayerLevel) + " lets skills grow further");
    return next->first;
}

int CConfigStaticSkillsBase::GetMaxLevelTotal() const {
    int highest = -1;
    for (const auto& [playerLevel, skillLevel] : MaxLevelThresholds)
        highest = std::max(highest, skillLevel);
    return highest;
}
