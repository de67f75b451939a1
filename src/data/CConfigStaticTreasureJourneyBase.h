/*
 * Holds the steps of the journey in the order in which they were added, and one final reward
 * beside them. The final reward is outside the list, so counting and indexing don't include it.
 */
#pragma once
#include "data/ids/ERewardId.h"
#include <vector>

// A sequence of rewards. Some are free, the others need an ad each.
class CConfigStaticTreasureJourneyBase {
public:
    struct CTreasureJourneyReward {
        ERewardId RewardId = ERewardId::None;
        bool IsFree = false;
    };

    int RewardsCount() const { return static_cast<int>(Rewards.size()); }
    // The index starts at 0, so TreasureJourney1 is at 0.
    const CTreasureJourneyReward* GetRewardAt(int index) const;
    std::vector<CTreasureJourneyReward> GetRewards() const { return Rewards; }
    const CTreasureJourneyReward& GetFinalReward() const { return FinalReward; }
    void SetFinalReward(CTreasureJourneyReward reward) { FinalReward = reward; }
    void AddReward(CTreasureJourneyReward reward) { Rewards.push_back(reward); }

private:
    std::vector<CTreasureJourneyReward> Rewards;
    // Has the id None and isn't free until SetFinalReward is called.
    CTreasureJourneyReward FinalReward;
};
