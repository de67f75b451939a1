#pragma once
#include "data/CConfigStaticRewardsBase.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"
#include "ui/screens/CCountdown.h"

class CanvasGroup;
class CLuckyWheelMenu;
class CMenuSourceMarker;
class Image;
class Slider;
class Text;

// The event of the lucky wheel: collect enough stars from spins before it ends, then claim its reward.
class CUiLuckyWheelEvent final : public CExtendedBehaviour {
    DESCRIBED(CUiLuckyWheelEvent)

public:
    void Init(CLuckyWheelMenu& newParentMenu);
    void Set(int index, int64_t end, int64_t stars, bool animate);
    void SetEventSeen();
    bool HasEnded() const { return countdown.HasEnded(); }
    bool CanClaim() const; // enough stars, and no claim is pending
    void Claim();

    std::function<void(const std::string& time)> onTime; // for the icon on the map

private:
    void SetTimerOnly(int64_t end);
    void SetReward(ERewardId id);
    void ShowStars(float stars);
    void ShowState();
    Routine AnimateSlider(float from);

    // authored
    Ref<Text> timer, sliderText, rewardText, rewardText2;
    Ref<Slider> slider;
    Ref<Image> notReadyRewardIcon, toClaimRewardIcon;
    Ref<CanvasGroup> toClaimCG, notReadyCG;
    float increaseDuration = 0.1f; // seconds per star
    float maxIncreaseDuration = 1;
    Curve increaseCurve = Curve::EaseInOut();
    Ref<CMenuSourceMarker> toClaimMarker;

    Ref<CLuckyWheelMenu> parentMenu;
    const CConfigStaticRewardsBase::CRewardConstant* reward = nullptr;
    int requiredStars = -1; // -1: not known yet
    CCountdown countdown;
    RoutineHandle rising;
};
