/*
 * Reports that the player accepted the privacy policy; neither message has fields, so the
 * request's EHit id and its token say it all.
 */
#pragma once
#include "net/wire/CHitBase.h"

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
