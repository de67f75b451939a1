/*
 * Declares a state that does its whole work in OnStateStart.
 */
#pragma once
#include "ai/states/CEnemyStateWithTimer.h"

// Kills its owner.
class CEnemyStateSelfKill final : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateSelfKill)

public:
    void OnStateStart() override;
};
