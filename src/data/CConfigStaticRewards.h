#pragma once
#include "data/CConfigStaticRewardsBase.h"
#include <array>

// All rewards. The game server uses the same table.
class CConfigStaticRewards final : public CConfigStaticRewardsBase {
public:
    CConfigStaticRewards();

    int GetLootCrateScrapCost(EChapterId chapter) const;

    // The sequence of crates that can be bought with scrap.
    std::array<ERewardId, 60> LootCrateCycle;

    static constexpr int GetLuckyWheelEpicPackWheelBonus = 125;
    static constexpr int GetLuckyWheelLegendaryPackWheelBonus = 300;

private:
    void InitChapterRewards();
    void InitRewards();
    void InitArenaRewards();
    void InitProgressRewards();
    void InitDropChancesPerChapter();
};
