#pragma once
#include "data/ids/ERewardForLevel.h"
#include "data/ids/ERewardForRoom.h"
#include "platform/core/Describe.h"

// Which rewards for levels and chapters were taken.
struct CTransportRewardsProgress {
    DESCRIBED(CTransportRewardsProgress)
    std::vector<ERewardForLevel> rewardsForLevel;
    std::vector<ERewardForRoom> rewardsForChapters;
};
