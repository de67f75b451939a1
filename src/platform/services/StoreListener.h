#pragma once
#include "platform/core/Enum.h"
#include "platform/services/ServiceListener.h"
#include "platform/services/StoreProduct.h"
#include <string_view>

ENUM(StoreError, int32_t, Unavailable, StillPending, ProductUnavailable, BadSignature, Cancelled, Declined, Duplicate,
     Unknown)
ENUM(StoreStartError, int32_t, Unavailable, NoProducts, AppUnknown)
ENUM(StoreAnswer, int32_t,
     Complete, // the game has saved the purchase
     Pending)  // the store reports it again at the next start

class StoreListener : public ServiceListener {
public:
    virtual void OnReady() = 0;
    virtual void OnStartFailed(StoreStartError reason, std::string_view text) = 0;
    // Called for a paid purchase, and again after a restart until the answer is Complete.
    virtual StoreAnswer OnBought(const StoreProduct& product) = 0;
    virtual void OnFailed(const StoreProduct& product, StoreError reason) = 0;
};
