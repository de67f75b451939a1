#pragma once
#include "net/records/CTransportActiveQuestsComplement.h"
#include "net/records/CTransportReward.h"
#include "net/records/CTransportTreasureJourney.h"
#include "net/wire/CHitBase.h"

// Takes a reward of the treasure journey: of one step, or the final one.
class CClaimTreasureJourneyRequest final : public CHitRequestTokenBased {
    DESCRIBED(CClaimTreasureJourneyRequest)

public:
    CClaimTreasureJourneyRequest() : CHitRequestTokenBased(EHit::ClaimTreasureJourneyRequest) {}
    CClaimTreasureJourneyRequest(int pIndex, bool pIsFreeReward) : CClaimTreasureJourneyRequest() {
        index = pIndex;
        isFreeReward = pIsFreeReward;
    }
    CClaimTreasureJourneyRequest(bool pClaimFinalReward, bool pIsFreeReward) : CClaimTreasureJourneyRequest() {
        claimFinalReward = pClaimFinalReward;
        isFreeReward = pIsFreeReward;
    }

    int index = 0;
    bool claimFinalReward = false;
    bool isFreeReward = false; // the free one of the step
};

class CClaimTreasureJourneyResponse final : public CHitResponseBase {
    DESCRIBED(CClaimTreasureJourneyResponse)

public:
    CClaimTreasureJourneyResponse() : CHitResponseBase(EHit::ClaimTreasureJourneyResponse) {}

    CTransportTreasureJourney NewData;
    CTransportActiveQuestsComplement Quests;
    CTransportReward Reward;
};
