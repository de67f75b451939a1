#pragma once
#include "net/records/CTransportActualDynamicData.h"
#include "net/records/CTransportAnalyticsData.h"
#include "net/wire/CHitBase.h"

// The player has seen the next level of the account.
class CLevelSeenRequest final : public CHitRequestTokenBased {
    DESCRIBED(CLevelSeenRequest)

public:
    CLevelSeenRequest() : CHitRequestTokenBased(EHit::LevelSeenRequest) {}
};

class CLevelSeenResponse final : public CHitResponseBase {
    DESCRIBED(CLevelSeenResponse)

public:
    CLevelSeenResponse() : CHitResponseBase(EHit::LevelSeenResponse) {}

    CTransportActualDynamicData newData;
    std::optional<CTransportAnalyticsData> analyticsData;
};
