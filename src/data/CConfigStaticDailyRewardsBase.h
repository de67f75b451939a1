#pragma once
#include "data/ids/ERewardId.h"
#include <cstdint>
#include <vector>

// Can be collected after some time in the game.
struct CConfigEntryReward {
    std::vector<ERewardId> rewards;
    int64_t cooldownInSecs;
};

struct CConfigDailyReward {
    std::vector<ERewardId> rewards;
};

// Rewards for playing every day.
class CConfigStaticDailyRewardsBase {
public:
    const CConfigEntryReward* GetEntryReward(int index) const;
    const CConfigDailyReward* GetDailyReward(int index) const; // null after the last one

    std::vector<CConfigEntryReward> entryRewards;
    std::vector<CConfigDailyReward> dailyRewards;
};
