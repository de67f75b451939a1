#pragma once
#include "services/ads/AdRequest.h"
#include <string_view>

// Callbacks for providers. Thread-safe, but must not be called inside Show.
struct SAdCallbacks {
    std::function<void(SAdFinishInfo)> OnFinished;
    std::function<void(EAdUnit)> OnReady;
    std::function<void(SAdClickData)> OnClicked;
    std::function<void()> OnOpened;
    std::function<void()> OnClosed;
};

// A source of ads.
class IAdProvider {
public:
    virtual ~IAdProvider() = default;

    virtual void Init(SAdCallbacks callbacks, std::string_view userId, bool usePersonalizedAds) = 0;
    virtual bool IsAdReady(EAdUnit unit) const = 0;
    virtual void Show(EAdUnit unit, const CustomAdData& customData) = 0;
    virtual void OnApplicationPause(bool) {}
    virtual void Dispose() {} // no callbacks after this
};
