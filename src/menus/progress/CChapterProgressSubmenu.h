#pragma once
#include "menus/progress/CProgressTrack.h"

class CChapterInfo;

// Rewards for the rooms of the selected chapter.
class CChapterProgressSubmenu final : public CProgressTrack {
    DESCRIBED(CChapterProgressSubmenu)

public:
    CRewardClaims::SName NameOf(int rewardId) const override;
    void LockedMessage() override;
    // 10, 5, 2 or 1: the largest that puts a mark between any two rewards.
    static int LevelsInSegment(int smallestInterval);

protected:
    EChapterId Chapter() const override;
    int Levels() const override;
    int LevelsInSegment() const override { return LevelsInSegment(SmallestIntervalBetweenRewards()); }
    int LineValue() const override;
    void InitRewards() override;
    bool HasClaimed(int rewardId) const override;
    void OnBuilt() override;

private:
    int SmallestIntervalBetweenRewards() const;

    Ref<CChapterInfo> chapterInfo; // authored
};
