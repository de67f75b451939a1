#pragma once
#include "platform/core/Enum.h"
#include <functional>
#include <memory>
#include <string>

ENUM(EAdUnit, int32_t, None = 0, Rewarded = 1, Interstitial = 2)
ENUM(EAdPlayResult, int32_t, None = 0, Success = 1, Closed = 2, Failed = 3, NoCallbackFired = 4, NotReady = 5)

// Data that the caller gets back with the result of the ad.
struct ICustomAdData {
    virtual ~ICustomAdData() = default;
};
using CustomAdData = std::shared_ptr<const ICustomAdData>;

struct SAdFinishInfo {
    EAdPlayResult Result = EAdPlayResult::None;
    std::string Info = {}; // message of the ad network
};

struct SAdFinishData {
    SAdFinishInfo Result = {};
    EAdUnit Unit = EAdUnit::None;
    CustomAdData CustomData = {};
};

struct SAdReadyData {
    EAdUnit Unit = EAdUnit::None;
    int ElapsedSeconds = 0; // since the last ad started
};

struct SAdClickData {
    EAdUnit Unit = EAdUnit::None;
    double Revenue = 0;
};

// A request to play an ad. Exactly one of the two callbacks is called; both are optional.
struct CPlayAdCommand {
    EAdUnit Unit = EAdUnit::None;
    std::function<void(const CustomAdData&)> OnSuccessfullyFinished = {};
    std::function<void(const SAdFinishInfo&, const CustomAdData&)> OnFailed = {};
    CustomAdData CustomData = {};
};
