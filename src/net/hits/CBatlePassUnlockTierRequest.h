/*
 * Defines the message pair for unlocking a battle pass tier. The request names no tier, so the
 * caller can't choose one. The response brings only optional analytics data; the pass itself
 * travels in CGetBatlePassDataResponse.
 */
#pragma once
#include "net/records/CTransportAnalyticsData.h"
#include "net/wire/CHitBase.h"

// Buys the next tier of the battle pass.
class CBatlePassUnlockTierRequest final : public CHitRequestTokenBased {
    DESCRIBED(CBatlePassUnlockTierRequest)

public:
    CBatlePassUnlockTierRequest() : CHitRequestTokenBased(EHit::BattlePassUnlockTierRequest) {}
};

class CBatlePassUnlockTierResponse final : public CHitResponseBase {
    DESCRIBED(CBatlePassUnlockTierResponse)

public:
    CBatlePassUnlockTierResponse() : CHitResponseBase(EHit::BattlePassUnlockTierResponse) {}

    std::optional<CTransportAnalyticsData> analyticsData;
};
