#pragma once
#include "menus/progress/CProgressLine.h"
#include "menus/progress/CProgressReward.h"
#include "menus/rewards/CRewardClaims.h"
#include "ui/screens/CVandScrollTabContent.h"

class CMenuSourceMarker;
enum class EChapterId : int32_t;

// A candle with the rewards beside it. It fills from where one saw it last, and each reward lights up as the flame
// reaches it.
class CProgressTrack : public CVandScrollTabContent {
    DESCRIBED(CProgressTrack)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void Close() override;
    void RefreshRewards();
    void Follow(); // to the chapter that is chosen now

    bool IsReached(int level) const; // by the flame
    bool IsClaimed(int rewardId) const;
    virtual CRewardClaims::SName NameOf(int rewardId) const = 0;
    // Once the flame rests; hands on the card that shows the reward of this level, or none.
    void ScrollToReward(int level, std::function<void(RectTransform*)> onComplete);

protected:
    virtual EChapterId Chapter() const { return {}; } // whose rewards these are
    virtual int Levels() const = 0;
    virtual int LevelsInSegment() const { return 1; }
    virtual CProgressLine::InterpolationMap CalculateInterpolationMap() const { return {}; }
    virtual int LineValue() const = 0;     // what was reached
    virtual int& Seen(EChapterId chapter); // what was shown last
    virtual void InitRewards() = 0;        // calls AddReward for each
    virtual bool HasClaimed(int rewardId) const = 0;
    virtual void OnBuilt() {}
    void AddReward(int rewardId, const CConfigStaticRewardsBase::CRewardForProgress& reward);

private:
    void Build();

    // authored
    Ref<CProgressLine> progressLine;
    Ref<CMenuSourceMarker> marker, mapMarker; // something can be taken

    std::vector<CProgressRewardData> rewardsData;
    Ref<CProgressMenuPool> pool;
    std::optional<EChapterId> builtFor;
    std::function<void()> scrollAtRest;
    float margins = 0; // of the content above and below the line
    std::map<EChapterId, int> seen;
};
