#pragma once
#include "data/ids/EAdType.h"
#include "platform/core/Describe.h"

// How many ads of one type the player may still watch today.
struct CTransportRemainingAd {
    DESCRIBED(CTransportRemainingAd)
    EAdType adType = EAdType::None;
    int remainingUsesCount = 0;
    int64_t nextUseTime = 0;
};
