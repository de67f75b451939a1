#pragma once
#include "platform/services/AdListener.h"
#include "services/ads/CMediationAdsConfig.h"
#include "services/ads/IAdProvider.h"

// Ads from the mediation service: keeps one of each type loaded, and retries after a failure with increasing delays.
class CMediationAdsBehaviour final : public IAdProvider, public AdListener {
public:
    explicit CMediationAdsBehaviour(CMediationAdsConfig config) : config(config) {}

    void Init(SAdCallbacks newCallbacks, std::string_view userId, bool usePersonalizedAds) override;
    bool IsAdReady(EAdUnit unit) const override;
    void Show(EAdUnit unit, const CustomAdData& customData) override;

private:
    // Events of the ad network. They may arrive on any thread, and are handled on the main thread.
    void OnStarted() override;
    void OnLoaded(std::string_view unit) override;
    void OnLoadFailed(std::string_view unit, std::string_view text) override;
    void OnShown(std::string_view unit) override;
    void OnShowFailed(std::string_view unit, std::string_view text) override;
    void OnClicked(const AdInfo& ad) override;
    void OnRewarded(std::string_view unit) override;
    void OnHidden(std::string_view unit) override;
    void OnPaid(const AdInfo& ad) override;

    void RunOnMainThread(std::function<void()> act);
    void RunWithDelay(std::function<void()> action, float delay);
    static void TrackAdRevenue(const AdInfo& ad);

    const char* IdOf(EAdUnit unit) const;
    bool IsRewarded(std::string_view id) const;

    CMediationAdsConfig config;
    SAdCallbacks callbacks;
    bool inited = false;
    int rewardedRetryAttempt = 0;
    int interstitialRetryAttempt = 0;
};
