/*
 * Owns the champions and the list of level costs. The Add methods fill both, and the lookups then
 * hand out plain pointers to champions that `db` still owns, so callers must not delete them.
 */
#pragma once
#include "data/CChampionData.h"
#include "platform/core/OrderedMap.h"
#include <memory>
#include <string_view>

// The champions and the costs of their levels.
class CConfigStaticChampionBase {
public:
    std::vector<const CChampionData*> allChampions() const;
    const CChampionData* operator[](EChampionId id) const;
    const SChampionUpgradeCost& GetUpgradeConst(EChampionId id, int targetLevel) const; // levels from 1
    const CChampionData* GetChampionByStoreId(std::string_view storeId) const;
    std::vector<EChampionId> GetAllPremiumChampions() const;

    CChampionData& AddChampion(std::unique_ptr<CChampionData> data);
    // Appends the cost of the next level, so calls have to come in level order.
    void AddLevelUpThreshold(int amount, int silverPrice);
    void AddLevelUpThresholdCycle(int cycles, int baseAmount, int baseSilverPrice, int increaseAmount,
                                  int increaseSilverPrice);

    OrderedMap<EChampionId, std::unique_ptr<CChampionData>> db;
    // Entry i holds the cost of level i + 1.
    std::vector<SChampionUpgradeCost> levelUpThresholds; // the same for all champions
};
