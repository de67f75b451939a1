#pragma once
#include "ai/states/CEnemyStateIdle.h"

// A companion's rest: as long as no enemy lives, he only stirs to follow the hero.
class CEnemyStateIdleAlies final : public CEnemyStateIdle {
    DESCRIBED(CEnemyStateIdleAlies)

public:
    void OnStateUpdate(int frame) override;
};
