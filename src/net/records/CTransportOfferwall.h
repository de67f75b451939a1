#pragma once
#include "platform/core/Describe.h"

// Reward for an offer.
struct CTransportOfferwallReward {
    DESCRIBED(CTransportOfferwallReward)
    int64_t reward = 0;
    float rewardMultiplicator = 0;
    std::string eventId;
};

// Rewards of the offerwall that the player can collect.
struct CTransportOfferwall {
    DESCRIBED(CTransportOfferwall)
    std::vector<CTransportOfferwallReward> rewards;
};
