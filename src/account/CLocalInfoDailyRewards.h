#pragma once
#include "net/records/CTransportDailyRewards.h"
#include <optional>

// When the daily reward and the comeback reward are due.
struct CLocalInfoDailyRewards {
    void Replace(const std::optional<CTransportDailyRewards>& data) { // without data: changes nothing
        if (!data)
            return;
        nextDailyRewardClaimTime = data->nextClaimTime;
        nextEntryRewardClaimTime = data->nextEntryRewardClaimTime;
        currentlyClaimedDayReward = data->actualClaimedDay;
        currentlyClaimedEntryReward = data->entryRewardClamedId;
    }

    int64_t nextDailyRewardClaimTime = 0;
    int64_t nextEntryRewardClaimTime = 0;
    int currentlyClaimedDayReward = 0;
    int currentlyClaimedEntryReward = 0;
};
