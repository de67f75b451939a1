#pragma once
#include "platform/core/Describe.h"

// What an item in a reward came to.
struct STransportItemReward {
    DESCRIBED(STransportItemReward)
    int softCurrency = 0; // in place of parts that nobody needs
    int addedParts = 0;
    int compensatedParts = 0; // turned into silver
};
