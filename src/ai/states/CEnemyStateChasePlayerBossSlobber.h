#pragma once
#include "ai/states/CEnemyStateChasePlayer.h"

// Attacks after a while also from afar.
class CEnemyStateChasePlayerBossSlobber final : public CEnemyStateChasePlayer {
    DESCRIBED(CEnemyStateChasePlayerBossSlobber)

public:
    void OnStateUpdate(int frame) override;

private:
    float maxStateDuration = 5; // authored
};
