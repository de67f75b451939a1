/*
 * Defines the message pair for collecting a quest's reward. The guid in the request selects the
 * quest, and the response returns the reward and the quest changes.
 */
#pragma once
#include "net/records/CTransportActiveQuestsComplement.h"
#include "net/records/CTransportReward.h"
#include "net/wire/CHitBase.h"

class CClaimQuestRequest final : public CHitRequestTokenBased {
    DESCRIBED(CClaimQuestRequest)

public:
    CClaimQuestRequest() : CHitRequestTokenBased(EHit::ClaimQuestRequest) {}
    // Both arguments are needed here; the default constructor leaves the guid empty and the reward
    // not doubled.
    CClaimQuestRequest(std::string newGuid, bool newDoubleReward) : CClaimQuestRequest() {
        guid = std::move(newGuid);
        doubleReward = newDoubleReward;
    }

    std::string guid;
    bool doubleReward = false; // for a watched ad
};

class CClaimQuestResponse final : public CHitResponseBase {
    DESCRIBED(CClaimQuestResponse)

public:
    CClaimQuestResponse() : CHitResponseBase(EHit::ClaimQuestResponse) {}

    CTransportReward newData;
    CTransportActiveQuestsComplement currentQuests;
};
