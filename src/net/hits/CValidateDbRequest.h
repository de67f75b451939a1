#pragma once
#include "net/wire/CHitBase.h"

// Checks the server and its database. The game doesn't send it.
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
