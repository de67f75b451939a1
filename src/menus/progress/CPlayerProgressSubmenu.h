/*
 * Adapts the progress track to the player's level, with a line that ends at level 120 whatever the
 * chapter.
 */
#pragma once
#include "menus/progress/CProgressTrack.h"

// Rewards for the player's levels.
class CPlayerProgressSubmenu final : public CProgressTrack {
    DESCRIBED(CPlayerProgressSubmenu)

public:
    CRewardClaims::SName NameOf(int rewardId) const override;

protected:
    int Levels() const override { return 120; }
    int LineValue() const override;
    int& Seen(EChapterId chapter) override;
    void InitRewards() override;
    bool HasClaimed(int rewardId) const override;

private:
    // Empty until the first call of Seen, which returns a reference to it.
    std::optional<int> seenLevel;
};
