#pragma once
#include "ai/states/CEnemyStateBlindMove.h"

// Moves again and again until its time is over.
class CEnemyStateBlindMoveForConstantTime : public CEnemyStateBlindMove {
    DESCRIBED(CEnemyStateBlindMoveForConstantTime)

public:
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;

protected:
    bool MayGoOn() const { return stateTime < 0.8f * moveDuration; } // no new movement near the end

    float moveDuration = 5; // authored
};
