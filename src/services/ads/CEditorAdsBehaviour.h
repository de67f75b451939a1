#pragma once
#include "platform/scene/Component.h"
#include "services/ads/IAdProvider.h"

// Replaces the ad network in development, if CConfigDebug::debugAds is set: the developer chooses the result of each
// ad.
class CEditorAdsBehaviour final : public Component, public IAdProvider {
    DESCRIBED(CEditorAdsBehaviour)

public:
    void Init(SAdCallbacks newCallbacks, std::string_view userId, bool usePersonalizedAds) override;
    bool IsAdReady(EAdUnit) const override { return true; }
    void Show(EAdUnit unit, const CustomAdData& customData) override;
    void Dispose() override { callbacks.OnFinished = nullptr; }

    void button_Complete();
    void button_Close();
    void button_Fail();
    void button_HideInterstitial();

private:
    void ShowPanel(bool state);
    void Answer(EAdPlayResult result);

    // authored
    Ref<SceneObject> fakeRewardedAdUi; // for both types of ads
    Ref<SceneObject> fakeInterestialAdUi;
    bool testNoAdCallback = false; // the result is never reported
    bool testAdsFail = false;
    float testAdDelay = 0; // above 0: the ad takes 3 s

    SAdCallbacks callbacks;
};
