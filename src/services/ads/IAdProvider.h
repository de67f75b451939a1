#pragma once
#include "services/ads/AdRequest.h"
#include <string_view>

// Where a provider reports. Any thread, but never inside Show.
struct SAdCallbacks {
    std::function<void(SAdFinishInfo)> OnFinished;
    std::function<void(EAdUnit)> OnReady;
    std::function<void(SAdClickData)> OnClicked;
    std::function<void()> OnOpened;
    std::function<void()> OnClosed;
};

// Somebody who can show ads.
class IAdProvider {
public:
    virtual ~IAdProvider() = default;

    virtual void Init(SAdCallbacks callbacks, std::string_view userId, bool usePersonalizedAds) = 0;
    virtual bool IsAdReady(EAdUnit unit) const = 0;
    virtual void Show(EAdUnit unit, const CustomAdData& customData) = 0;
    virtual void OnApplicationPause(bool) {}
    virtual void Dispose() {} // silent from now on
};
