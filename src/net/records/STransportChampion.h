#pragma once
#include "data/ids/EChampionId.h"
#include "platform/core/Describe.h"

// A champion of the account.
struct STransportChampion {
    DESCRIBED(STransportChampion)
    EChampionId id = EChampionId::None;
    int level = 0;
};
