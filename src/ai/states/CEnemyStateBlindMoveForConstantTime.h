#pragma once
#include "ai/states/CEnemyStateBlindMove.h"

// Leg after leg, until his time is up.
class CEnemyStateBlindMoveForConstantTime : public CEnemyStateBlindMove {
    DESCRIBED(CEnemyStateBlindMoveForConstantTime)

public:
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;

protected:
    bool MayGoOn() const { return stateTime < 0.8f * moveDuration; } // no new leg near the end

    float moveDuration = 5; // authored
};
