#pragma once
#include "menus/progress/CProgressTrack.h"

class CChapterInfo;

// What the rooms of the chosen chapter bring.
class CChapterProgressSubmenu final : public CProgressTrack {
    DESCRIBED(CChapterProgressSubmenu)

public:
    CRewardClaims::SName NameOf(int rewardId) const override;
    void LockedMessage() override;
    // 10, 5, 2 or 1: so that a groove stands between any two rewards.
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
