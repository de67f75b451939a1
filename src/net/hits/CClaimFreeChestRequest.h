/*
 * Defines the message pair for the free crate. The request adds no data, and the response returns
 * the reward along with the time of the next free crate.
 */
#pragma once
#include "net/records/CTransportReward.h"
#include "net/wire/CHitBase.h"

class CClaimFreeChestRequest final : public CHitRequestTokenBased {
    DESCRIBED(CClaimFreeChestRequest)

public:
    CClaimFreeChestRequest() : CHitRequestTokenBased(EHit::ClaimFreeChestRequest) {}
};

class CClaimFreeChestResponse final : public CHitResponseBase {
    DESCRIBED(CClaimFreeChestResponse)

public:
    CClaimFreeChestResponse() : CHitResponseBase(EHit::ClaimFreeChestResponse) {}

    int64_t nextFreeChestTime = 0;
    CTransportReward reward;
};
