#pragma once
#include "platform/core/Describe.h"

// Summary of the battle pass.
struct CTransportBattlePassData {
    DESCRIBED(CTransportBattlePassData)
    bool premiumEnabled = false;
    int kills = 0;
    int purchasedBattlePassesCount = 0;
    int unclaimedRewardsCount = 0; // earned but not collected
    int64_t battlePassSeasonEndTime = 0;
};
