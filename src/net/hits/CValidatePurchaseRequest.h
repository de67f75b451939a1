#pragma once
#include "data/ids/EProductId.h"
#include "data/ids/EStoreId.h"
#include "net/records/CTransportActiveQuestsComplement.h"
#include "net/records/CTransportAnalyticsData.h"
#include "net/records/CTransportRemainingAd.h"
#include "net/records/CTransportReward.h"
#include "net/wire/CHitBase.h"

// Something was bought in the store: the server checks the receipt and grants it.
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
    bool allowFirstPurchaseModificator = false; // the first purchase may bring more
};

class CValidatePurchaseResponse final : public CHitResponseBase {
    DESCRIBED(CValidatePurchaseResponse)

public:
    CValidatePurchaseResponse() : CHitResponseBase(EHit::ValidatePurchaseResponse) {}

    std::optional<CTransportReward> rewards; // none: it gave points, or was seen already
    std::optional<CTransportAnalyticsData> analyticsData;
    std::vector<CTransportRemainingAd> remainingAds;
    CTransportActiveQuestsComplement modificatedQuests;
    int64_t lastEnergyTickTime = 0;
};
