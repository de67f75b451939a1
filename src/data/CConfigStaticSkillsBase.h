#pragma once
#include "data/CEnumComparer.h"
#include "data/ids/EPlayerStatBonus.h"
#include "data/ids/ESkillId.h"
#include "platform/core/OrderedMap.h"
#include <map>
#include <vector>

// The stats that a player trains for good, and how far he may. Skill levels count from 0.
class CConfigStaticSkillsBase {
public:
    using CSkillDbComparer = CEnumComparer<ESkillId>;

    struct SStaticSkillsData {
        ESkillId skillId;
        EPlayerStatBonus bonusType;
        float bonusValue; // per level
        int minimumLevel; // of the account
    };
    struct SSkillPrice {
        int softCurrencyCost;
        int skillPointsCost;
    };

    virtual ~CConfigStaticSkillsBase() = default;

    const SStaticSkillsData& operator[](ESkillId skillId) const;
    const SSkillPrice& GetSkillPrice(int level) const;
    int GetMaxLevelByPlayerLevel(int playerLevel) const;
    int GetNextLevelThreshold(int playerLevel) const; // the next account level that lets skills grow further
    int GetMaxLevelTotal() const;

    std::vector<ESkillId> skillIds;
    std::map<int, int> MaxLevelThresholds; // from this account level on, skills may reach this level
    std::vector<SSkillPrice> PricesByLevel;
    OrderedMap<ESkillId, SStaticSkillsData> allSkills;

protected:
    void Build(); // a table's constructor calls this once; it raises when prices and levels don't agree
    virtual void Init() = 0;
    void AddSkill(ESkillId id, EPlayerStatBonus bonusType, float value, int minimumPlayerLevel);
    void AddNextLevelPrice(int coins, int points);
    void AddLevelLimit(int playerLevel, int skillLevelLimit);
};
