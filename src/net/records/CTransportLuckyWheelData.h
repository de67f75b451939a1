#pragma once
#include "platform/core/Describe.h"

// State of the lucky wheel and its event.
struct CTransportLuckyWheelData {
    DESCRIBED(CTransportLuckyWheelData)
    int64_t eventExpirationTime = 0;
    int64_t eventDataIndex = 0; // index in the table of events
    int64_t eventCurrentLuckyWheelStarsCount = 0;
    int remainingSpins = 0;
};
