#pragma once
#include "platform/core/Describe.h"

// News from the arena.
struct CTransportArenaInfo {
    DESCRIBED(CTransportArenaInfo)
    bool reward = false; // there is a reward to collect
    int changePosition = 0;
    int64_t seasonId = 0;
};
