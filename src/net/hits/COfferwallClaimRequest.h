/*
 * Defines the message pair for claiming an offerwall reward. The request names the event and a
 * reward multiplier, and the response returns the hard currency value and the new offerwall state.
 */
#pragma once
#include "net/records/CTransportAnalyticsData.h"
#include "net/records/CTransportOfferwall.h"
#include "net/wire/CHitBase.h"

// Collects a reward of the offerwall.
class COfferwallClaimRequest final : public CHitRequestTokenBased {
    DESCRIBED(COfferwallClaimRequest)

public:
    // The EHit names put Claim before Offerwall, unlike the class names, so search for both
    // spellings.
    COfferwallClaimRequest() : CHitRequestTokenBased(EHit::ClaimOfferwallRequest) {}
    COfferwallClaimRequest(std::string newEventId, float newRewardMultiplicator) : COfferwallClaimRequest() {
        eventId = std::move(newEventId);
        rewardMultiplicator = newRewardMultiplicator;
    }

    std::string eventId;
    float rewardMultiplicator = 0;
};

class COfferwallClaimResponse final : public CHitResponseBase {
    DESCRIBED(COfferwallClaimResponse)

public:
    COfferwallClaimResponse() : CHitResponseBase(EHit::ClaimOfferwallResponse) {}

    std::optional<CTransportAnalyticsData> analyticsData;
    int newHardCurrencyValue = 0;
    CTransportOfferwall newOfferwallData;
};
