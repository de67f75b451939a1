#pragma once
#include "platform/core/Describe.h"

// How the lucky wheel and its event stand.
struct CTransportLuckyWheelData {
    DESCRIBED(CTransportLuckyWheelData)
    int64_t eventExpirationTime = 0;
    int64_t eventDataIndex = 0; // of the event in the tables
    int64_t eventCurrentLuckyWheelStarsCount = 0;
    int remainingSpins = 0;
};
