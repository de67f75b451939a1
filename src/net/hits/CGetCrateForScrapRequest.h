/*
 * Defines the message pair for trading scrap for a crate. The request states no price or crate;
 * the response returns the reward with the new scrap and crate index values.
 */
#pragma once
#include "net/records/CTransportReward.h"
#include "net/wire/CHitBase.h"

// Buys a crate with scrap.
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
    int newLootCrateIndex = 0; // determines the next crate
    CTransportReward reward;
};
