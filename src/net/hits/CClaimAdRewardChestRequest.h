/*
 * Defines the message pair for the crate earned with an ad. The request adds no data, so it
 * doesn't say which ad was watched. The response returns the reward together with quest changes
 * and the ads that remain.
 */
#pragma once
#include "net/records/CTransportActiveQuestsComplement.h"
#include "net/records/CTransportRemainingAd.h"
#include "net/records/CTransportReward.h"
#include "net/wire/CHitBase.h"

// Collects the crate for a watched ad.
class CClaimAdRewardChestRequest final : public CHitRequestTokenBased {
    DESCRIBED(CClaimAdRewardChestRequest)

public:
    CClaimAdRewardChestRequest() : CHitRequestTokenBased(EHit::ClaimAdRewardChestRequest) {}
};

class CClaimAdRewardChestResponse final : public CHitResponseBase {
    DESCRIBED(CClaimAdRewardChestResponse)

public:
    CClaimAdRewardChestResponse() : CHitResponseBase(EHit::ClaimAdRewardChestResponse) {}

    CTransportReward reward;
    CTransportActiveQuestsComplement quests;
    std::vector<CTransportRemainingAd> remainingAds;
};
