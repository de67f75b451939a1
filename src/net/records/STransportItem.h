#pragma once
#include "platform/core/Describe.h"

enum class EItemId : int32_t;

// An item of the account.
struct STransportItem {
    DESCRIBED(STransportItem)
    EItemId id = {};
    int level = 0;
    int partsOnCurrentLevel = 0; // towards the next level
};
