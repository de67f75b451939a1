#pragma once
#include "ai/states/CEnemyStateIdle.h"

// Always faces the hero. Goes underground from time to time.
class CEnemyStateIdleDuna final : public CEnemyStateIdle {
    DESCRIBED(CEnemyStateIdleDuna)

public:
    void OnStateUpdate(int frame) override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override;

protected:
    EEnemyStateId GetNextState() override; // random
};
