#pragma once
#include "data/ids/EItemId.h"
#include "platform/core/Describe.h"

// An item of the account.
struct STransportItem {
    DESCRIBED(STransportItem)
    EItemId id = EItemId::None;
    int level = 0;
    int partsOnCurrentLevel = 0; // towards the next level
};
