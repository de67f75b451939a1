#pragma once
#include "platform/core/Enum.h"
#include <functional>
#include <memory>
#include <string>

ENUM(EAdUnit, int32_t, None = 0, Rewarded = 1, Interstitial = 2)
ENUM(EAdPlayResult, int32_t, None = 0, Success = 1, Closed = 2, Failed = 3, NoCallbackFired = 4, NotReady = 5)

// What an asker wants to find again in the answer. It travels along unread.
struct ICustomAdData {
    virtual ~ICustomAdData() = default;
};
using CustomAdData = std::shared_ptr<const ICustomAdData>;

struct SAdFinishInfo {
    EAdPlayResult Result = EAdPlayResult::None;
    std::string Info = {}; // the network's own words, if it has any
};

struct SAdFinishData {
    SAdFinishInfo Result = {};
    EAdUnit Unit = EAdUnit::None;
    CustomAdData CustomData = {};
};

struct SAdReadyData {
    EAdUnit Unit = EAdUnit::None;
    int ElapsedSeconds = 0; // since the last ad began
};

struct SAdClickData {
    EAdUnit Unit = EAdUnit::None;
    double Revenue = 0;
};

// One wish for an ad. One of the two callbacks hears how it went; either may be missing.
struct CPlayAdCommand {
    EAdUnit Unit = EAdUnit::None;
    std::function<void(const CustomAdData&)> OnSuccessfullyFinished = {};
    std::function<void(const SAdFinishInfo&, const CustomAdData&)> OnFailed = {};
    CustomAdData CustomData = {};
};
