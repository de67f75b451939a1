#pragma once
#include "platform/core/Enum.h"
#include "platform/services/ServiceListener.h"
#include <string>
#include <string_view>

ENUM(AdFormat, int32_t, Rewarded, Interstitial)

// An ad placement, with the id that the network gave it.
struct AdUnit {
    std::string id = {};
    AdFormat format = AdFormat::Rewarded;
};

struct AdInfo {
    std::string network = {};
    std::string unit = {};
    std::string format = {};
    std::string precision = {}; // of the revenue
    double revenue = 0;         // in US dollars
};

// Its functions may be called on any thread.
class AdListener : public ServiceListener {
public:
    virtual void OnStarted() = 0;
    virtual void OnLoaded(std::string_view unit) = 0;
    virtual void OnLoadFailed(std::string_view unit, std::string_view text) = 0;
    virtual void OnShown(std::string_view unit) = 0;
    virtual void OnShowFailed(std::string_view unit, std::string_view text) = 0;
    virtual void OnClicked(const AdInfo& ad) = 0;
    virtual void OnRewarded(std::string_view unit) = 0;
    virtual void OnHidden(std::string_view unit) = 0;
    virtual void OnPaid(const AdInfo& ad) = 0;
};
