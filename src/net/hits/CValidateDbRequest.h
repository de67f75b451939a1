#pragma once
#include "net/wire/CHitBase.h"

// Does the server answer, and its database? The game never asks.
class CValidateDbRequest final : public CHitRequestBase {
    DESCRIBED(CValidateDbRequest)

public:
    CValidateDbRequest() : CHitRequestBase(EHit::ValidateDbRequest) {}
};

class CValidateDbResponse final : public CHitResponseBase {
    DESCRIBED(CValidateDbResponse)

public:
    CValidateDbResponse() : CHitResponseBase(EHit::ValidateDbResponse) {}
};
