/*
 * Defines the message pair for lucky wheel event rewards. The request selects the event by index,
 * and the response returns just the reward.
 */
#pragma once
#include "net/records/CTransportReward.h"
#include "net/wire/CHitBase.h"

// Collects the reward of a lucky wheel event.
class CClaimRewardForLuckyWheelEventRequest final : public CHitRequestTokenBased {
    DESCRIBED(CClaimRewardForLuckyWheelEventRequest)

public:
    CClaimRewardForLuckyWheelEventRequest() : CHitRequestTokenBased(EHit::ClaimRewardForLuckyWheelEventRequest) {}
    explicit CClaimRewardForLuckyWheelEventRequest(int newEventIndex) : CClaimRewardForLuckyWheelEventRequest() {
        eventIndex = newEventIndex;
    }

    // A default-built request can't be told from one built for index 0, so set the index
    // deliberately.
    int eventIndex = 0;
};

class CClaimRewardForLuckyWheelEventResponse final : public CHitResponseBase {
    DESCRIBED(CClaimRewardForLuckyWheelEventResponse)

public:
    CClaimRewardForLuckyWheelEventResponse() : CHitResponseBase(EHit::ClaimRewardForLuckyWheelEventResponse) {}

    CTransportReward reward;
};
