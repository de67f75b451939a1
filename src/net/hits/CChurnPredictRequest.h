/*
 * Defines the message pair that reports a churn prediction. The response adds no data, so its
 * arrival is all that it tells the sender.
 */
#pragma once
#include "data/ids/EChurnPredictionState.h"
#include "net/wire/CHitBase.h"

// Reports that the player will probably quit.
class CChurnPredictRequest final : public CHitRequestTokenBased {
    DESCRIBED(CChurnPredictRequest)

public:
    CChurnPredictRequest() : CHitRequestTokenBased(EHit::ChurnPredictRequest) {}
    // Being explicit, it keeps a bare state from turning into a request unnoticed. The default
    // constructor leaves the state at None.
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
