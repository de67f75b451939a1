/*
 * Sends one tutorial state, and the reply carries a state field of its own rather than a bare
 * acknowledgement.
 */
#pragma once
#include "data/ids/ETutorialState.h"
#include "net/wire/CHitBase.h"

// Reports progress in the tutorial.
class CSetTutorialStateRequest final : public CHitRequestTokenBased {
    DESCRIBED(CSetTutorialStateRequest)

public:
    CSetTutorialStateRequest() : CHitRequestTokenBased(EHit::SetTutorialStateRequest) {}
    // Explicit, so that a bare ETutorialState can't turn into a request by accident. Delegating
    // first sets the hit type.
    explicit CSetTutorialStateRequest(ETutorialState newState) : CSetTutorialStateRequest() { state = newState; }

    ETutorialState state = ETutorialState::None;
};

class CSetTutorialStateResponse final : public CHitResponseBase {
    DESCRIBED(CSetTutorialStateResponse)

public:
    CSetTutorialStateResponse() : CHitResponseBase(EHit::SetTutorialStateResponse) {}

    ETutorialState state = ETutorialState::None;
};
