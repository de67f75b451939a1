#pragma once
#include "platform/core/Describe.h"

// How far the treasure journey has come.
struct CTransportTreasureJourney {
    DESCRIBED(CTransportTreasureJourney)
    int CurrentIndex = 0;
    bool FinalRewardClaimed = false;
};
