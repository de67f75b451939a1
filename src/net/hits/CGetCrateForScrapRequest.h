#pragma once
#include "net/records/CTransportReward.h"
#include "net/wire/CHitBase.h"

// Opens the crate that scrap pays for.
class CGetCrateForScrapRequest final : public CHitRequestTokenBased {
    DESCRIBED(CGetCrateForScrapRequest)

public:
    CGetCrateForScrapRequest() : CHitRequestTokenBased(EHit::GetCrateForScrapRequest) {}
};

class CGetCrateForScrapResponse final : public CHitResponseBase {
    DESCRIBED(CGetCrateForScrapResponse)

public:
    CGetCrateForScrapResponse() : CHitResponseBase(EHit::GetCrateForScrapResponse) {}

    int newScrap = 0;
    int newLootCrateIndex = 0; // of the next crate
    CTransportReward reward;
};
