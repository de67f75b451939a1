/*
 * Stores skills, level prices and level limits and answers lookups on them. Build runs the derived
 * Init and then compares prices with limits, so it has to be called from a derived constructor or
 * later, not from the base constructor.
 */
#include "data/CConfigStaticSkillsBase.h"
#include "data/Rows.h"
#include "platform/text/Text.h"
#include <stdexcept>

void CConfigStaticSkillsBase::Build() {
    Init();
    // Skill levels count from zero, so a highest level of 29 needs 30 prices.
    if (static_cast<int>(PricesByLevel.size()) != GetMaxLevelTotal() + 1)
        throw std::logic_error(
            "Number of skill levels with defined price is not equal to actual number of attainable levels");
}

void CConfigStaticSkillsBase::AddSkill(ESkillId id, EPlayerStatBonus bonusType, float value, int minimumPlayerLevel) {
    allSkills.Add(id, {id, bonusType, value, minimumPlayerLevel});
    skillIds.push_back(id);
}

void CConfigStaticSkillsBase::AddNextLevelPrice(int coins, int points) { PricesByLevel.push_back({coins, points}); }

void CConfigStaticSkillsBase::AddLevelLimit(int playerLevel, int skillLevelLimit) {
    // An equal player level is rejected too, so a limit cannot be overwritten by a second call.
    if (!MaxLevelThresholds.empty() && playerLevel <= MaxLevelThresholds.rbegin()->first)
        throw std::logic_error("Skill level limits should be added in ascending order");
    // The limit comes in as a count and is stored as the highest level index: 5 becomes 4.
    MaxLevelThresholds[playerLevel] = skillLevelLimit - 1;
}

const CConfigStaticSkillsBase::SStaticSkillsData& CConfigStaticSkillsBase::operator[](ESkillId skillId) const {
    return RowOf("Skills", allSkills, skillId);
}

const CConfigStaticSkillsBase::SSkillPrice& CConfigStaticSkillsBase::GetSkillPrice(int level) const {
    return EntryOf("Skill levels", PricesByLevel, level);
}

int CConfigStaticSkillsBase::GetMaxLevelByPlayerLevel(int playerLevel) const {
    auto next = MaxLevelThresholds.upper_bound(playerLevel);
    // The threshold before the first higher one applies: with 0, 10 and 20, player levels 10 and
    // 15 both use the entry for 10. Below the first threshold its limit is used as well.
    return next == MaxLevelThresholds.begin() ? next->second : std::prev(next)->second;
}

int CConfigStaticSkillsBase::GetNextLevelThreshold(int playerLevel) const {
    auto next = MaxLevelThresholds.upper_bound(playerLevel);
    // With 80 as the last threshold, player level 79 gives 80, while 80 itself throws.
    if (next == MaxLevelThresholds.end())
        throw IndexOutOfRange("No account level above " + ToText(playerLevel) + " raises the limit of skill levels");
    return next->first;
}

int CConfigStaticSkillsBase::GetMaxLevelTotal() const {
    // Without limits the result stays -1, so Build then expects zero prices.
    int highest = -1;
    for (const auto& [playerLevel, skillLevel] : MaxLevelThresholds)
        highest = std::max(highest, skillLevel);
    return highest;
}
