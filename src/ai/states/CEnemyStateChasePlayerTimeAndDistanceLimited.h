#pragma once
#include "ai/states/CEnemyStateChasePlayer.h"

// After a while, changes to another state as soon as the hero is near.
class CEnemyStateChasePlayerTimeAndDistanceLimited final : public CEnemyStateChasePlayer {
    DESCRIBED(CEnemyStateChasePlayerTimeAndDistanceLimited)

public:
    void Init(CAgentAi* newOwner) override;
    void OnStateUpdate(int frame) override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override;

private:
    // authored
    float timeLimit = 0;
    float minPlayerDistance = 0;
    EEnemyStateId stateAfterTimeLimitExpired = EEnemyStateId::None;

    float minPlaerDistanceSqrt = 0;
};
