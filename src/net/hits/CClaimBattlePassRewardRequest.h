#pragma once
#include "net/records/CTransportActiveQuestsComplement.h"
#include "net/records/CTransportReward.h"
#include "net/wire/CHitBase.h"

// Takes a reward of the battle pass.
class CClaimBattlePassRewardRequest final : public CHitRequestTokenBased {
    DESCRIBED(CClaimBattlePassRewardRequest)

public:
    CClaimBattlePassRewardRequest() : CHitRequestTokenBased(EHit::ClaimBattlePassRewardRequest) {}
    CClaimBattlePassRewardRequest(int newIndex, bool newIsFree, bool newIsDouble) : CClaimBattlePassRewardRequest() {
        index = newIndex;
        isFree = newIsFree;
        isDouble = newIsDouble;
    }

    int index = 0;       // of the tier
    bool isFree = false; // of the free track
    bool isDouble = false;
};

class CClaimBattlePassRewardResponse final : public CHitResponseBase {
    DESCRIBED(CClaimBattlePassRewardResponse)

public:
    CClaimBattlePassRewardResponse() : CHitResponseBase(EHit::ClaimBattlePassRewardResponse) {}

    std::vector<int> claimedFreeIndexes; // all tiers taken so far
    std::vector<int> claimedPremiumIndexes;
    CTransportActiveQuestsComplement modificatedQuests;
    CTransportReward reward;
};
