/*
 * Defines the message pair that fetches the battle pass. The request adds no data, and the
 * response returns the whole pass as one record, with the golden safe's value beside it.
 */
#pragma once
#include "net/records/CTransportBattlePass.h"
#include "net/wire/CHitBase.h"

// Requests the battle pass of this season.
class CGetBatlePassDataRequest final : public CHitRequestTokenBased {
    DESCRIBED(CGetBatlePassDataRequest)

public:
    CGetBatlePassDataRequest() : CHitRequestTokenBased(EHit::GetBatlePassDataRequest) {}
};

class CGetBatlePassDataResponse final : public CHitResponseBase {
    DESCRIBED(CGetBatlePassDataResponse)

public:
    CGetBatlePassDataResponse() : CHitResponseBase(EHit::GetBatlePassDataResponse) {}

    CTransportBattlePass data;
    int goldenSafeValue = 0;
};
