#pragma once
#include "platform/core/Describe.h"

// How the rewards of the day and for coming back stand.
struct CTransportDailyRewards {
    DESCRIBED(CTransportDailyRewards)
    int entryRewardClamedId = 0; // the last one taken
    int64_t nextEntryRewardClaimTime = 0;
    int actualClaimedDay = 0;
    int64_t nextClaimTime = 0;
};
