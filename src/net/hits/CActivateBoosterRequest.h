/*
 * Asks the server to activate a booster and brings back the state that changed with it: hard
 * currency, the booster, the free booster and quests.
 */
#pragma once
#include "data/ids/EBoosterClaimType.h"
#include "data/ids/EBoosterId.h"
#include "net/records/CTransportActiveQuestsComplement.h"
#include "net/records/CTransportAnalyticsData.h"
#include "net/records/CTransportBoosters.h"
#include "net/wire/CHitBase.h"

class CActivateBoosterRequest final : public CHitRequestTokenBased {
    DESCRIBED(CActivateBoosterRequest)

public:
    CActivateBoosterRequest() : CHitRequestTokenBased(EHit::ActivateBoosterRequest) {}
    /* Delegates to set the EHit id; a delegating constructor cannot initialize members as well,
       hence the assignments. */
    CActivateBoosterRequest(EBoosterId newBoostId, EBoosterClaimType newClaimType) : CActivateBoosterRequest() {
        boostId = newBoostId;
        claimType = newClaimType;
    }

    EBoosterId boostId = EBoosterId::None;
    EBoosterClaimType claimType = EBoosterClaimType::None;
};

class CActivateBoosterResponse final : public CHitResponseBase {
    DESCRIBED(CActivateBoosterResponse)

public:
    CActivateBoosterResponse() : CHitResponseBase(EHit::ActivateBoosterResponse) {}

    int newHardCurrency = 0;
    CTransportBooster modificatedBooster;
    CTransportFreeBooster freeBooster;
    CTransportActiveQuestsComplement modificatedQuests;
    /* Empty unless the response brings it, so check before reading. */
    std::optional<CTransportAnalyticsData> analyticsData;
};
