#pragma once
#include "ai/states/CEnemyStateChasePlayer.h"

// After a while, attacks from a distance, too.
class CEnemyStateChasePlayerBossSlobber final : public CEnemyStateChasePlayer {
    DESCRIBED(CEnemyStateChasePlayerBossSlobber)

public:
    void OnStateUpdate(int frame) override;

private:
    float maxStateDuration = 5; // authored
};
