#pragma once
#include "data/ids/ERewardForLevel.h"
#include "data/ids/ERewardForRoom.h"
#include "platform/core/Describe.h"

// Level and chapter rewards that were already collected.
struct CTransportRewardsProgress {
    DESCRIBED(CTransportRewardsProgress)
    std::vector<ERewardForLevel> rewardsForLevel;
    std::vector<ERewardForRoom> rewardsForChapters;
};
