/*
 * Defines the message pair for buying a champion. The request names the champion and the store,
 * with a receipt where one exists, and the response returns the champion's data with two currency
 * values.
 */
#pragma once
#include "data/ids/EChampionId.h"
#include "data/ids/EStoreId.h"
#include "net/records/CTransportAnalyticsData.h"
#include "net/records/STransportChampion.h"
#include "net/wire/CHitBase.h"

class CBuyChampionRequest final : public CHitRequestTokenBased {
    DESCRIBED(CBuyChampionRequest)

public:
    CBuyChampionRequest() : CHitRequestTokenBased(EHit::BuyChampionRequest) {}
    // Delegates first, so that the EHit value and the defaults are set before the body replaces
    // them. Pass std::nullopt as the payload if there is no receipt; an empty string would still
    // count as a value.
    CBuyChampionRequest(EChampionId newId, std::optional<std::string> newPurchasePayload, EStoreId newStoreId)
        : CBuyChampionRequest() {
        id = newId;
        purchasePayload = std::move(newPurchasePayload);
        storeId = newStoreId;
    }

    EChampionId id = EChampionId::None;
    EStoreId storeId = EStoreId::DeviceId;
    std::optional<std::string> purchasePayload; // receipt, if paid with real money
};

class CBuyChampionResponse final : public CHitResponseBase {
    DESCRIBED(CBuyChampionResponse)

public:
    CBuyChampionResponse() : CHitResponseBase(EHit::BuyChampionResponse) {}

    STransportChampion newData;
    std::optional<CTransportAnalyticsData> analyticsData;
    int softCurrency = 0;
    int hardCurrency = 0;
};
