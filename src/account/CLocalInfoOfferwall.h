#pragma once
#include <cstdint>
#include <string>
#include <vector>

struct CTransportOfferwall;

// What offers of other apps have earned, and the player has not taken yet.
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
    void SetShown(); // the menu with free gold

    int LastShowGameCount = 0; // games played by then
    std::vector<CLocalInfoOfferwallReward> rewards;
};
