#pragma once
#include "data/CEnumComparer.h"
#include "data/ids/EPlayerStatBonus.h"
#include "data/ids/ESkillId.h"
#include "platform/core/OrderedMap.h"
#include <map>
#include <vector>

// The player's permanent skills, their prices and limits. Skill levels start at 0.
class CConfigStaticSkillsBase {
public:
    using CSkillDbComparer = CEnumComparer<ESkillId>;

    struct SStaticSkillsData {
        ESkillId skillId;
        EPlayerStatBonus bonusType;
        float bonusValue; // per level
        int minimumLevel; // account level
    };
    struct SSkillPrice {
        int softCurrencyCost;
        int skillPointsCost;
    };

    virtual ~CConfigStaticSkillsBase() = default;

    const SStaticSkillsData& operator[](ESkillId skillId) const;
    const SSkillPrice& GetSkillPrice(int level) const;
    int GetMaxLevelByPlayerLevel(int playerLevel) const;
    int GetNextLevelThreshold(int playerLevel) const; // the next account level that raises the limit of skill levels
    int GetMaxLevelTotal() const;

    std::vector<ESkillId> skillIds;
    std::map<int, int> MaxLevelThresholds; // the limit of skill levels, by the account level that unlocks it
    std::vector<SSkillPrice> PricesByLevel;
    OrderedMap<ESkillId, SStaticSkillsData> allSkills;

protected:
    void Build(); // call once, in the constructor; throws if prices and levels don't match
    virtual void Init() = 0;
    void AddSkill(ESkillId id, EPlayerStatBonus bonusType, float value, int minimumPlayerLevel);
    void AddNextLevelPrice(int coins, int points);
    void AddLevelLimit(int playerLevel, int skillLevelLimit);
};
