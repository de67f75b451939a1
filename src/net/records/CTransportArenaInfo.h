#pragma once
#include "platform/core/Describe.h"

// News from the arena.
struct CTransportArenaInfo {
    DESCRIBED(CTransportArenaInfo)
    bool reward = false; // one waits to be taken
    int changePosition = 0;
    int64_t seasonId = 0;
};
