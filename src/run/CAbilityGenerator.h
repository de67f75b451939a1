#pragma once
#include "data/ids/EAbilityDropSource.h"
#include "run/CRandom.h"
#include <set>
#include <vector>

class CConfigAbility;
class CPlayerInfo;
enum class EAbilityId : int32_t;
enum class EChapterId : int32_t;

// Selects the abilities that a run offers: only suitable ones, and less often those that the hero already has.
class CAbilityGenerator {
public:
    struct SGeneratedAbilityWrapper {
        std::vector<EAbilityId> chosenAbilities;
        std::vector<EAbilityId> otherPossibleAbilities; // all candidates, the most likely first
    };

    void Init(const CPlayerInfo& run); // collects the abilities that this run never offers
    bool IsRejected(EAbilityId ability) const { return rejectedAbilitiesForLevel.contains(ability); }
    void RejectAbilities(std::set<EAbilityId>& rejected) const;
    void RejectMinionAbilities(std::set<EAbilityId>& rejected) const;
    std::vector<const CConfigAbility*> GetAvalibleAbilities(EAbilityDropSource source, EChapterId maxChapter,
                                                            const std::set<EAbilityId>& except) const;
    // A weight, not a probability.
    float GetAbilityDropChance(const CConfigAbility& ability, bool includeTopBonus) const;
    // Adds the abilities that the run never offers to `except`.
    SGeneratedAbilityWrapper GetAbilitiesPriorityBased(int desiredCount, EAbilityDropSource source,
                                                       EChapterId maxChapter, ERandomType randomType,
                                                       bool includeTopAbilityBonus,
                                                       std::set<EAbilityId>* except = nullptr) const;

private:
    const CPlayerInfo* run = nullptr;
    std::set<EAbilityId> rejectedAbilitiesForLevel;
};
