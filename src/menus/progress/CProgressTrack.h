#pragma once
#include "menus/progress/CProgressLine.h"
#include "menus/progress/CProgressReward.h"
#include "menus/rewards/CRewardClaims.h"
#include "ui/screens/CVandScrollTabContent.h"

class CMenuSourceMarker;
enum class EChapterId : int32_t;

// A page with a progress line and its rewards. When it opens, the line grows from the value shown last and unlocks the
// rewards on its way.
class CProgressTrack : public CVandScrollTabContent {
    DESCRIBED(CProgressTrack)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void Close() override;
    void RefreshRewards();
    void Follow();        // updates to the selected chapter and the current progress
    void ShowNextClaim(); // after one was claimed; scrolls only if no other is on the screen

    bool IsReached(int level) const; // by the line, as it is shown
    bool IsClaimed(int rewardId) const;
    virtual CRewardClaims::SName NameOf(int rewardId) const = 0;
    // Waits for the line's animation, then passes the reward's card, or null.
    void ScrollToReward(int level, std::function<void(RectTransform*)> onComplete);

protected:
    virtual EChapterId Chapter() const { return {}; } // None for the player's levels
    virtual int Levels() const = 0;
    virtual int LevelsInSegment() const { return 1; }
    virtual CProgressLine::InterpolationMap CalculateInterpolationMap() const { return {}; }
    virtual int LineValue() const = 0;     // the reached level
    virtual int& Seen(EChapterId chapter); // the value shown last
    virtual void InitRewards() = 0;        // calls AddReward for each
    virtual bool HasClaimed(int rewardId) const = 0;
    virtual void OnBuilt() {}
    void AddReward(int rewardId, const CConfigStaticRewardsBase::CRewardForProgress& reward);

private:
    void Build();
    void Update();          // without moving the line
    bool ShowNewProgress(); // animates the line; false: there is none
    bool CanClaim(const CProgressRewardData& reward) const;
    bool IsOnScreen(const CProgressRewardData& reward) const;
    float Normalized(int level) const; // its position on the line, 0..1
    void ScrollToClaim();              // to the last reward that can be claimed; if there is none, to the reached level

    // authored
    Ref<CProgressLine> progressLine;
    Ref<CMenuSourceMarker> marker, mapMarker; // shown while a reward can be claimed

    std::vector<CProgressRewardData> rewardsData;
    Ref<CProgressMenuPool> pool;
    std::optional<EChapterId> builtFor;
    std::function<void()> scrollAfterAnimation;
    float margins = 0; // height of the content above and below the line
    std::map<EChapterId, int> seen;
};
