#pragma once
#include "net/records/CTransportActualDynamicData.h"
#include "net/records/CTransportAnalyticsData.h"
#include "net/wire/CHitBase.h"

// Reports that the player has seen his next account level, which credits its reward.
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
