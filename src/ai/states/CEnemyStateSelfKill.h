#pragma once
#include "ai/states/CEnemyStateWithTimer.h"

// Ends himself.
class CEnemyStateSelfKill final : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateSelfKill)

public:
    void OnStateStart() override;
};
