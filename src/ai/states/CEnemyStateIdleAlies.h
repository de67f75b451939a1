#pragma once
#include "ai/states/CEnemyStateIdle.h"

// A companion's idle state: while no enemy is alive, it only ends to follow the hero.
class CEnemyStateIdleAlies final : public CEnemyStateIdle {
    DESCRIBED(CEnemyStateIdleAlies)

public:
    void OnStateUpdate(int frame) override;
};
