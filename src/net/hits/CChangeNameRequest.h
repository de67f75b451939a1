/*
 * Defines the message pair for renaming the player. The request carries the wanted name, and the
 * response has a name field of its own, besides the hard currency total and the count of used name
 * changes.
 */
#pragma once
#include "net/records/CTransportAnalyticsData.h"
#include "net/wire/CHitBase.h"

class CChangeNameRequest final : public CHitRequestTokenBased {
    DESCRIBED(CChangeNameRequest)

public:
    CChangeNameRequest() : CHitRequestTokenBased(EHit::ChangeNameRequest) {}
    explicit CChangeNameRequest(std::string name) : CChangeNameRequest() { newName = std::move(name); }

    std::string newName;
};

class CChangeNameResponse final : public CHitResponseBase {
    DESCRIBED(CChangeNameResponse)

public:
    CChangeNameResponse() : CHitResponseBase(EHit::ChangeNameResponse) {}

    std::optional<CTransportAnalyticsData> analyticsData;
    std::string newName;
    int newHardCurrency = 0; // new total
    int usedNameChanges = 0;
};
