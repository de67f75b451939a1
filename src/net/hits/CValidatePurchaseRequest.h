#pragma once
#include "data/ids/EProductId.h"
#include "data/ids/EStoreId.h"
#include "net/records/CTransportActiveQuestsComplement.h"
#include "net/records/CTransportAnalyticsData.h"
#include "net/records/CTransportRemainingAd.h"
#include "net/records/CTransportReward.h"
#include "net/wire/CHitBase.h"

// Buys a product. If it was paid with real money, the server checks the receipt.
class CValidatePurchaseRequest final : public CHitRequestTokenBased {
    DESCRIBED(CValidatePurchaseRequest)

public:
    CValidatePurchaseRequest() : CHitRequestTokenBased(EHit::ValidatePurchaseRequest) {}
    CValidatePurchaseRequest(EProductId newProductId, std::string newToken, EStoreId newStoreId,
                             bool newAllowFirstPurchaseModificator)
        : CValidatePurchaseRequest() {
        productId = newProductId;
        token = std::move(newToken);
        storeId = newStoreId;
        allowFirstPurchaseModificator = newAllowFirstPurchaseModificator;
    }

    EProductId productId = EProductId::None;
    EStoreId storeId = EStoreId::DeviceId;
    std::string token;                          // the receipt
    bool allowFirstPurchaseModificator = false; // the first purchase may be doubled
};

class CValidatePurchaseResponse final : public CHitResponseBase {
    DESCRIBED(CValidatePurchaseResponse)

public:
    CValidatePurchaseResponse() : CHitResponseBase(EHit::ValidatePurchaseResponse) {}

    // Empty if the product gives only points, or if the reward was already seen.
    std::optional<CTransportReward> rewards;
    std::optional<CTransportAnalyticsData> analyticsData;
    std::vector<CTransportRemainingAd> remainingAds;
    CTransportActiveQuestsComplement modificatedQuests;
    int64_t lastEnergyTickTime = 0;
};
