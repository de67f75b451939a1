/*
 * Sends a claim with no fields of its own, and the reply brings an energy value, the changed
 * quests and the ad records.
 */
#pragma once
#include "net/records/CTransportActiveQuestsComplement.h"
#include "net/records/CTransportRemainingAd.h"
#include "net/wire/CHitBase.h"

// Collects energy for a watched ad.
class CValidatePurchaseEnergyForAdRequest final : public CHitRequestTokenBased {
    DESCRIBED(CValidatePurchaseEnergyForAdRequest)

public:
    // The enumerators say Commerical where the class says Ad, so a search for one name misses the
    // other.
    CValidatePurchaseEnergyForAdRequest() : CHitRequestTokenBased(EHit::ValidatePurchaseEnergyForCommericalRequest) {}
};

class CValidatePurchaseEnergyForAdResponse final : public CHitResponseBase {
    DESCRIBED(CValidatePurchaseEnergyForAdResponse)

public:
    CValidatePurchaseEnergyForAdResponse() : CHitResponseBase(EHit::ValidatePurchaseEnergyForCommericalResponse) {}

    int newEnergy = 0;
    CTransportActiveQuestsComplement modificatedQuests;
    std::vector<CTransportRemainingAd> remainingAds;
};
