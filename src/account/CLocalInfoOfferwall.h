#pragma once
#include <cstdint>
#include <string>
#include <vector>

struct CTransportOfferwall;

// Rewards earned in the offerwall that the player hasn't collected yet.
class CLocalInfoOfferwall {
public:
    struct CLocalInfoOfferwallReward {
        int64_t Reward = 0;
        float Multiplier = 0;
        std::string EventId;
    };

    bool HasOffersToClaim() const { return !rewards.empty(); }
    const CLocalInfoOfferwallReward* GetNextReward() const { return rewards.empty() ? nullptr : &rewards.front(); }
    void ClaimCurrent();
    void Replace(const CTransportOfferwall& data);
    void SetShown(); // the free gold menu was shown

    int LastShowGameCount = 0; // number of games played at that time
    std::vector<CLocalInfoOfferwallReward> rewards;
};
