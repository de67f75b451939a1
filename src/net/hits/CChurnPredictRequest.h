#pragma once
#include "data/ids/EChurnPredictionState.h"
#include "net/wire/CHitBase.h"

// Where the offer for players who may leave stands.
class CChurnPredictRequest final : public CHitRequestTokenBased {
    DESCRIBED(CChurnPredictRequest)

public:
    CChurnPredictRequest() : CHitRequestTokenBased(EHit::ChurnPredictRequest) {}
    explicit CChurnPredictRequest(EChurnPredictionState newChurnPredictionState) : CChurnPredictRequest() {
        churnPredictionState = newChurnPredictionState;
    }

    EChurnPredictionState churnPredictionState = EChurnPredictionState::None;
};

class CChurnPredictResponse final : public CHitResponseBase {
    DESCRIBED(CChurnPredictResponse)

public:
    CChurnPredictResponse() : CHitResponseBase(EHit::ChurnPredictResponse) {}
};
