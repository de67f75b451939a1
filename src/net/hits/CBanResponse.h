#pragma once
#include "data/ids/EBanType.h"
#include "net/wire/CHitBase.h"

// The account is banned. Sent instead of any other response.
class CBanResponse final : public CHitResponseBase {
    DESCRIBED(CBanResponse)

public:
    CBanResponse() : CHitResponseBase(EHit::BanResponse) {}

    EBanType type = EBanType::None;
    int64_t expirationTime = 0; // Unix seconds
};
