#pragma once
#include "platform/core/Describe.h"

// The result of adding parts to an item.
struct STransportItemReward {
    DESCRIBED(STransportItemReward)
    int softCurrency = 0; // compensation for parts that the item can't use
    int addedParts = 0;
    int compensatedParts = 0; // replaced by silver
};
