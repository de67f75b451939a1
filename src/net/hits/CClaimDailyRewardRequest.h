/*
 * Defines the message pair for daily and entry rewards. One flag in the request selects which of
 * the two is collected, and the response returns the rewards with the new daily rewards state.
 */
#pragma once
#include "net/records/CTransportDailyRewards.h"
#include "net/records/CTransportReward.h"
#include "net/wire/CHitBase.h"

// Collects the daily reward or the next entry reward.
class CClaimDailyRewardRequest final : public CHitRequestTokenBased {
    DESCRIBED(CClaimDailyRewardRequest)

public:
    CClaimDailyRewardRequest() : CHitRequestTokenBased(EHit::ClaimDailyRewardRequest) {}
    // Explicit, so that a plain bool can't convert into a request. A default-built request asks
    // for an entry reward.
    explicit CClaimDailyRewardRequest(bool newClaimDailyReward) : CClaimDailyRewardRequest() {
        claimDailyReward = newClaimDailyReward;
    }

    bool claimDailyReward = false; // false: an entry reward
};

class CClaimDailyRewardResponse final : public CHitResponseBase {
    DESCRIBED(CClaimDailyRewardResponse)

public:
    CClaimDailyRewardResponse() : CHitResponseBase(EHit::ClaimDailyRewardResponse) {}

    CTransportDailyRewards newData;
    CTransportReward rewards;
};
