#pragma once
#include "data/ids/EProductId.h"
#include "platform/core/Describe.h"

// A special offer that the player can buy.
struct CTransportSpecialOffer {
    DESCRIBED(CTransportSpecialOffer)
    EProductId productId = EProductId::None;
    int64_t expirationTime = 0;
};
