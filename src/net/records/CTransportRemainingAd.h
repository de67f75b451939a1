#pragma once
#include "data/ids/EAdType.h"
#include "platform/core/Describe.h"

// How often ads of one kind may still be watched.
struct CTransportRemainingAd {
    DESCRIBED(CTransportRemainingAd)
    EAdType adType = EAdType::None;
    int remainingUsesCount = 0;
    int64_t nextUseTime = 0;
};
