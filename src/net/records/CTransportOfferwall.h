#pragma once
#include "platform/core/Describe.h"

// What an offer has brought.
struct CTransportOfferwallReward {
    DESCRIBED(CTransportOfferwallReward)
    int64_t reward = 0;
    float rewardMultiplicator = 0;
    std::string eventId;
};

// Rewards of the offerwall that wait for the player.
struct CTransportOfferwall {
    DESCRIBED(CTransportOfferwall)
    std::vector<CTransportOfferwallReward> rewards;
};
