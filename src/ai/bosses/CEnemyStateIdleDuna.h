#pragma once
#include "ai/states/CEnemyStateIdle.h"

// Never takes its eyes off the hero. Now and then it goes under the ground.
class CEnemyStateIdleDuna final : public CEnemyStateIdle {
    DESCRIBED(CEnemyStateIdleDuna)

public:
    void OnStateUpdate(int frame) override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override;

protected:
    EEnemyStateId GetNextState() override;
};
