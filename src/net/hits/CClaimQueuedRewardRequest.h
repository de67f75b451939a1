#pragma once
#include "net/records/CTransportReward.h"
#include "net/wire/CHitBase.h"

// Requests the next reward that is waiting to be shown.
class CClaimQueuedRewardRequest final : public CHitRequestTokenBased {
    DESCRIBED(CClaimQueuedRewardRequest)

public:
    CClaimQueuedRewardRequest() : CHitRequestTokenBased(EHit::ClaimQueuedRewardRequest) {}
    explicit CClaimQueuedRewardRequest(std::string newGuid) : CClaimQueuedRewardRequest() { guid = std::move(newGuid); }

    std::string guid; // empty: the next one
};

class CClaimQueuedRewardResponse final : public CHitResponseBase {
    DESCRIBED(CClaimQueuedRewardResponse)

public:
    CClaimQueuedRewardResponse() : CHitResponseBase(EHit::ClaimQueuedRewardResponse) {}

    CTransportReward reward;
};
