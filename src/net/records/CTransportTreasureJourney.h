#pragma once
#include "platform/core/Describe.h"

// Progress in the treasure journey.
struct CTransportTreasureJourney {
    DESCRIBED(CTransportTreasureJourney)
    int CurrentIndex = 0;
    bool FinalRewardClaimed = false;
};
