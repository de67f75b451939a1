#pragma once
#include "data/ids/EBoosterId.h"
#include "platform/core/Describe.h"

// The player's boosters of one type.
struct CTransportBooster {
    DESCRIBED(CTransportBooster)
    EBoosterId boosterId = EBoosterId::None;
    int64_t expirationTime = 0;
    int ownedCount = 0;
};

// Today's free booster.
struct CTransportFreeBooster {
    DESCRIBED(CTransportFreeBooster)
    EBoosterId boosterId = EBoosterId::None;
    bool isClaimed = false; // today
};

// The boosters of an account.
struct CTransportBoosters {
    DESCRIBED(CTransportBoosters)
    std::vector<CTransportBooster> boosters;
    std::optional<CTransportFreeBooster> freeBooster;
};
