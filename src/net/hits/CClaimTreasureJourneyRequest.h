/*
 * Defines the message pair for treasure journey rewards. The request asks either for a step by its
 * index or for the final reward, and the response returns the new journey state, quest changes and
 * the reward.
 */
#pragma once
#include "net/records/CTransportActiveQuestsComplement.h"
#include "net/records/CTransportReward.h"
#include "net/records/CTransportTreasureJourney.h"
#include "net/wire/CHitBase.h"

// Collects the reward of a step of the treasure journey, or the final one.
class CClaimTreasureJourneyRequest final : public CHitRequestTokenBased {
    DESCRIBED(CClaimTreasureJourneyRequest)

public:
    CClaimTreasureJourneyRequest() : CHitRequestTokenBased(EHit::ClaimTreasureJourneyRequest) {}
    CClaimTreasureJourneyRequest(int newIndex, bool newIsFreeReward) : CClaimTreasureJourneyRequest() {
        index = newIndex;
        isFreeReward = newIsFreeReward;
    }
    // The type of the first argument picks the overload. (3, true) sets index to 3 and leaves
    // claimFinalReward false; (true, true) sets claimFinalReward and leaves index at 0.
    CClaimTreasureJourneyRequest(bool newClaimFinalReward, bool newIsFreeReward) : CClaimTreasureJourneyRequest() {
        claimFinalReward = newClaimFinalReward;
        isFreeReward = newIsFreeReward;
    }

    int index = 0;
    bool claimFinalReward = false;
    bool isFreeReward = false; // needs no ad
};

class CClaimTreasureJourneyResponse final : public CHitResponseBase {
    DESCRIBED(CClaimTreasureJourneyResponse)

public:
    CClaimTreasureJourneyResponse() : CHitResponseBase(EHit::ClaimTreasureJourneyResponse) {}

    CTransportTreasureJourney NewData;
    CTransportActiveQuestsComplement Quests;
    CTransportReward Reward;
};
