/*
 * Adapts the progress track to hero levels, with a fixed number of levels and a scale that depends
 * on the gaps between rewards.
 */
#pragma once
#include "menus/progress/CProgressTrack.h"

// Rewards of the selected chapter's hero levels. Long gaps without rewards are shortened.
class CChapterHeroProgressSubmenu final : public CProgressTrack {
    DESCRIBED(CChapterHeroProgressSubmenu)

public:
    CRewardClaims::SName NameOf(int rewardId) const override;
    void LockedMessage() override;
    // Expects ascending levels and a longestGap above 0; otherwise multipliers could be negative
    // or zero.
    static CProgressLine::InterpolationMap MapFor(const std::vector<int>& rewardedLevels, int longestGap);

protected:
    EChapterId Chapter() const override;
    int Levels() const override { return 100; }
    int LineValue() const override;
    int& Seen(EChapterId chapter) override;
    void InitRewards() override;
    bool HasClaimed(int rewardId) const override;
    CProgressLine::InterpolationMap CalculateInterpolationMap() const override;

private:
    // In levels; a longer gap is drawn with this length.
    int maxGapBetweenRewards = 5; // authored
};
