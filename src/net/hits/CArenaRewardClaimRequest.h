/*
 * Defines the message pair for last season's arena reward. The request adds no data of its own,
 * and the reward comes back in the response. Each constructor fixes its message's EHit value.
 */
#pragma once
#include "net/records/CTransportReward.h"
#include "net/wire/CHitBase.h"

// Collects the reward of the last arena season.
class CArenaRewardClaimRequest final : public CHitRequestTokenBased {
    DESCRIBED(CArenaRewardClaimRequest)

public:
    CArenaRewardClaimRequest() : CHitRequestTokenBased(EHit::ArenaRewardClaimRequest) {}
};

class CArenaRewardClaimResponse final : public CHitResponseBase {
    DESCRIBED(CArenaRewardClaimResponse)

public:
    CArenaRewardClaimResponse() : CHitResponseBase(EHit::ArenaRewardClaimResponse) {}

    CTransportReward reward;
};
