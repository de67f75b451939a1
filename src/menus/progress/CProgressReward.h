#pragma once
#include "data/CConfigStaticRewardsBase.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/scene/Transform.h"
#include "ui/screens/CScrollRectPool.h"

class CProgressTrack;
class CTweener;
class CCrateInfoButton;
class Image;
class Text;

// A reward at a level of a track.
struct CProgressRewardData {
    const CConfigStaticRewardsBase::CRewardForProgress* StaticReward = nullptr;
    int RewardId = 0; // an ERewardForLevel, or an ERewardForRoom
    Vec3 Position;    // in the scroll view's content
    Ref<CProgressTrack> track{};
};

// The row that shows a reward and claims it once its level is reached.
class CProgressReward final : public CExtendedBehaviour, public IPoolableScrollRectObject<CProgressRewardData> {
    DESCRIBED(CProgressReward)

public:
    void Init() override;
    void OnCollect() override { GetObject().SetActive(true); }
    void OnRecycle() override { GetObject().SetActive(false); }
    void Set(int, const CProgressRewardData& record) override;
    void Place(int, std::optional<Vec3>) override { GetTransform().SetLocalPosition(data.Position); }
    void Refresh();
    RectTransform& Card() const;
    int Level() const { return data.StaticReward ? data.StaticReward->Level : -1; }

private:
    void SetContent();
    void Claim();

    // authored
    Ref<Image> background, cell, icon;
    Ref<Text> text, levelText;
    Ref<Button> claimButton;
    Ref<CCrateInfoButton> crateInfoButton;
    Ref<CanvasGroup> claimCanvasGroup, checkmark, light;
    Color textColor, claimedColor;
    Color reachedLevel, comingLevel; // colours of the number beside the progress line

    CProgressRewardData data;
    Ref<CTweener> claimTween;
};

// Rewards have no regular distance, so the visible ones are found by position.
class CProgressMenuPool final : public CScrollRectPool<CProgressReward, CProgressRewardData> {
    DESCRIBED(CProgressMenuPool)

public:
    SPoolWindow GetWindow() const override;
};
