#pragma once
#include "data/ids/ERewardVisualId.h"
#include "net/records/CTransportRewardData.h"
#include "platform/core/Describe.h"

// A reward to show. It is credited once the player has seen it.
struct CTransportReward {
    DESCRIBED(CTransportReward)
    CTransportRewardData reward;
    ERewardVisualId rewardVisualVisual = ERewardVisualId::None; // how it is shown
    std::string guid;
    std::vector<std::string> nextQueuedRewards; // guids of the rewards queued behind it
};
