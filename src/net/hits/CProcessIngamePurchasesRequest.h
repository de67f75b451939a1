/*
 * Defines the message pair for settling leftover battle purchases. CEndBattleRequest carries the
 * same record when a battle's end is reported; this request delivers it alone.
 */
#pragma once
#include "net/records/CTransportAnalyticsData.h"
#include "net/records/CTransportIngamePurchases.h"
#include "net/wire/CHitBase.h"

// Pays for purchases made in a battle whose end never reached the server.
class CProcessIngamePurchasesRequest final : public CHitRequestTokenBased {
    DESCRIBED(CProcessIngamePurchasesRequest)

public:
    CProcessIngamePurchasesRequest() : CHitRequestTokenBased(EHit::ProcessIngamePurchasesRequest) {}
    // Takes the record by value and moves it in, so pass it with std::move if the caller no longer
    // needs it. Explicit, so that a record never becomes a request by accident.
    explicit CProcessIngamePurchasesRequest(CTransportIngamePurchases newIngamePurchases)
        : CProcessIngamePurchasesRequest() {
        ingamePurchases = std::move(newIngamePurchases);
    }

    CTransportIngamePurchases ingamePurchases;
};

class CProcessIngamePurchasesResponse final : public CHitResponseBase {
    DESCRIBED(CProcessIngamePurchasesResponse)

public:
    CProcessIngamePurchasesResponse() : CHitResponseBase(EHit::ProcessIngamePurchasesResponse) {}

    int hardCurrency = 0;
    std::optional<CTransportAnalyticsData> analyticsData;
};
