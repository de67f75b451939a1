#pragma once
#include "data/ids/ERewardId.h"
#include <cstdint>
#include <vector>

// Claimable after some time in the game.
struct CConfigEntryReward {
    std::vector<ERewardId> rewards;
    int64_t cooldownInSecs;
};

struct CConfigDailyReward {
    std::vector<ERewardId> rewards;
};

// What coming back is worth.
class CConfigStaticDailyRewardsBase {
public:
    const CConfigEntryReward* GetEntryReward(int index) const;
    const CConfigDailyReward* GetDailyReward(int index) const; // of the next day

    std::vector<CConfigEntryReward> entryRewards;
    std::vector<CConfigDailyReward> dailyRewards;
};
