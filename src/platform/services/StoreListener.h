#pragma once
#include "platform/core/Enum.h"
#include "platform/services/ServiceListener.h"
#include "platform/services/StoreProduct.h"
#include <string_view>

ENUM(StoreFault, int32_t, Unavailable, StillPending, ProductUnavailable, BadSignature, Cancelled, Declined, Duplicate,
     Unknown)
ENUM(StoreStartFault, int32_t, Unavailable, NoProducts, AppUnknown)
ENUM(StoreAnswer, int32_t,
     Complete, // the game has saved the purchase
     Pending)  // the store reports it again at the next start

class StoreListener : public ServiceListener {
public:
    virtual void OnReady() = 0;
    virtual void OnStartFailed(StoreStartFault reason, std::string_view text) = 0;
    // Called for a paid purchase, and again after a restart until the answer is Complete.
    virtual StoreAnswer OnBought(const StoreProduct& product) = 0;
    virtual void OnFailed(const StoreProduct& product, StoreFault reason) = 0;
};
