#pragma once
#include "platform/core/Describe.h"

// How the battle pass stands, in short.
struct CTransportBattlePassData {
    DESCRIBED(CTransportBattlePassData)
    bool premiumEnabled = false;
    int kills = 0;
    int purchasedBattlePassesCount = 0;
    int unclaimedRewardsCount = 0; // reached and not taken
    int64_t battlePassSeasonEndTime = 0;
};
