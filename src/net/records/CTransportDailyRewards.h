#pragma once
#include "platform/core/Describe.h"

// Progress of the daily rewards and the entry rewards.
struct CTransportDailyRewards {
    DESCRIBED(CTransportDailyRewards)
    int entryRewardClamedId = 0; // the last one collected
    int64_t nextEntryRewardClaimTime = 0;
    int actualClaimedDay = 0;
    int64_t nextClaimTime = 0;
};
