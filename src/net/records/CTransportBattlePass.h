#pragma once
#include "platform/core/Describe.h"

enum class EItemId : int32_t;

// An item as a reward of the battle pass.
struct STransportBattlePassReward {
    DESCRIBED(STransportBattlePassReward)
    int index = 0;
    EItemId item = {};
    int count = 0;
};

// The battle pass of a season.
struct CTransportBattlePass {
    DESCRIBED(CTransportBattlePass)
    int passId = 0;
    int seadonId = 0;
    bool premiumEnabled = false;
    int64_t seadonEndTime = 0;
    std::vector<STransportBattlePassReward> freeRewards;
    std::vector<STransportBattlePassReward> premiumRewards;
    std::vector<int> claimedFreeRewards;
    std::vector<int> claimedPremiumRewards;
};
