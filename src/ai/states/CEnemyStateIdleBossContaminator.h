#pragma once
#include "ai/states/CEnemyStateIdle.h"

// Continues with a shot, or sometimes with the grenade.
class CEnemyStateIdleBossContaminator final : public CEnemyStateIdle {
    DESCRIBED(CEnemyStateIdleBossContaminator)

public:
    void GoToState(EEnemyStateId state) override;
    void Reset() override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override;

private:
    float lastGrenadeThrowTime = 0; // level time
};
