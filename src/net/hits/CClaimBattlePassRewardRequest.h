/*
 * Defines the message pair for collecting one battle pass reward. A reward is addressed by its
 * tier and by the free or premium track, since a tier number alone doesn't tell the two apart.
 */
#pragma once
#include "net/records/CTransportActiveQuestsComplement.h"
#include "net/records/CTransportReward.h"
#include "net/wire/CHitBase.h"

class CClaimBattlePassRewardRequest final : public CHitRequestTokenBased {
    DESCRIBED(CClaimBattlePassRewardRequest)

public:
    CClaimBattlePassRewardRequest() : CHitRequestTokenBased(EHit::ClaimBattlePassRewardRequest) {}
    // The two flags are adjacent and of the same type, so swapping them compiles: (4, true, false)
    // asks for the free reward of tier 4, not doubled.
    CClaimBattlePassRewardRequest(int newIndex, bool newIsFree, bool newIsDouble) : CClaimBattlePassRewardRequest() {
        index = newIndex;
        isFree = newIsFree;
        isDouble = newIsDouble;
    }

    int index = 0;       // tier
    bool isFree = false; // free or premium reward
    bool isDouble = false;
};

class CClaimBattlePassRewardResponse final : public CHitResponseBase {
    DESCRIBED(CClaimBattlePassRewardResponse)

public:
    CClaimBattlePassRewardResponse() : CHitResponseBase(EHit::ClaimBattlePassRewardResponse) {}

    std::vector<int> claimedFreeIndexes; // all tiers collected so far
    std::vector<int> claimedPremiumIndexes;
    CTransportActiveQuestsComplement modificatedQuests;
    CTransportReward reward;
};
