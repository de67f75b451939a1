#pragma once
#include "data/CConfigStaticRewardsBase.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/scene/Transform.h"
#include "ui/screens/CScrollRectPool.h"

class CProgressTrack;
class CTweener;
class CCrateInfoButton;
class Image;
class Sprite;
class Text;

// What stands at a level of a track.
struct CProgressRewardData {
    const CConfigStaticRewardsBase::CRewardForProgress* StaticReward = nullptr;
    int RewardId = 0; // an ERewardForLevel, or an ERewardForRoom
    Vec3 Position;    // on the scroll's content
    Ref<CProgressTrack> track{};
};

// The row that shows it, and hands it out once the candle is high enough.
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
    Color reachedLevel, comingLevel; // of the number beside the candle

    CProgressRewardData data;
    Ref<CTweener> claimTween;
};

// Rewards stand at any distance from each other.
class CProgressMenuPool final : public CScrollRectPool<CProgressReward, CProgressRewardData> {
    DESCRIBED(CProgressMenuPool)

public:
    SPoolWindow GetWindow() const override;
};
