#pragma once
#include "data/CConfigStaticRewardsBase.h"
#include <array>

// Every reward of this game. The game server grants by the same rows.
class CConfigStaticRewards final : public CConfigStaticRewardsBase {
public:
    CConfigStaticRewards();

    int GetLootCrateScrapCost(EChapterId chapter) const;

    // The crates that scrap buys, in turn.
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
