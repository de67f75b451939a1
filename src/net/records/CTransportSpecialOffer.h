#pragma once
#include "data/ids/EProductId.h"
#include "platform/core/Describe.h"

// A special offer that is open to the player.
struct CTransportSpecialOffer {
    DESCRIBED(CTransportSpecialOffer)
    EProductId productId = EProductId::None;
    int64_t expirationTime = 0;
};
