#pragma once
#include "menus/rewards/CRewardAnimationQueue.h"

// Plays the entries of the reward queue: currencies fly to their counters, crates open. It has no state.
class CRewardAnimationPlayer {
public:
    using Coins = std::shared_ptr<CRewardAnimationQueue::CCurrencyRewardAnimation>;
    using Crate = std::shared_ptr<CRewardAnimationQueue::CChestRewardAnimation>;

    static Routine AnimateReward(CRewardAnimationQueue::Animation reward);
    static Routine AnimateCoins(Coins reward);
    static Routine AnimateChest(Crate reward);
};
