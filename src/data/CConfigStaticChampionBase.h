#pragma once
#include "data/CChampionData.h"
#include "platform/core/OrderedMap.h"
#include <memory>
#include <string_view>

// The heroes and what their levels cost.
class CConfigStaticChampionBase {
public:
    std::vector<const CChampionData*> allChampions() const;
    const CChampionData* operator[](EChampionId pId) const;
    const SChampionUpgradeCost& GetUpgradeConst(EChampionId pId, int pTargetLevel) const; // levels from 1
    const CChampionData* GetChampionByStoreId(std::string_view pId) const;
    std::vector<EChampionId> GetAllPremiumChampions() const;

    CChampionData& AddChampion(std::unique_ptr<CChampionData> pData);
    void AddLevelUpThreshold(int pAmount, int pSilverPrice);
    void AddLevelUpThresholdCycle(int pCycles, int pBaseAmount, int pBaseSilverPrice, int pIncreaseAmount,
                                  int pIncreaseSilverPrice);

    OrderedMap<EChampionId, std::unique_ptr<CChampionData>> db;
    std::vector<SChampionUpgradeCost> levelUpThresholds; // the same for every hero
};
