#pragma once
#include "net/wire/CHitBase.h"

// The player accepts the privacy policy.
class CAcceptPrivacyPolicyRequest final : public CHitRequestTokenBased {
    DESCRIBED(CAcceptPrivacyPolicyRequest)

public:
    CAcceptPrivacyPolicyRequest() : CHitRequestTokenBased(EHit::AcceptPrivacyPolicyRequest) {}
};

class CAcceptPrivacyPolicyResponse final : public CHitResponseBase {
    DESCRIBED(CAcceptPrivacyPolicyResponse)

public:
    CAcceptPrivacyPolicyResponse() : CHitResponseBase(EHit::AcceptPrivacyPolicyResponse) {}
};
