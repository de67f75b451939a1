#pragma once
#include "net/records/CTransportAnalyticsData.h"
#include "net/wire/CHitBase.h"

// The player has chosen another name.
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
    int newHardCurrency = 0; // all of it, after paying
    int usedNameChanges = 0;
};
