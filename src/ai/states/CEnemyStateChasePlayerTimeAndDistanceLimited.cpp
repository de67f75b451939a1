#include "ai/states/CEnemyStateChasePlayerTimeAndDistanceLimited.h"
#include "ai/CAgentAi.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyStateChasePlayerTimeAndDistanceLimited, CEnemyStateChasePlayer)
    FIELDS(timeLimit, minPlayerDistance, stateAfterTimeLimitExpired)
END

void CEnemyStateChasePlayerTimeAndDistanceLimited::Init(CAgentAi* newOwner) {
    CEnemyStateChasePlayer::Init(newOwner);
    minPlaerDistanceSqrt = minPlayerDistance * minPlayerDistance;
}

// Also after the chase itself has gone on: this state is the one that stays.
void CEnemyStateChasePlayerTimeAndDistanceLimited::OnStateUpdate(int frame) {
    CEnemyStateChasePlayer::OnStateUpdate(frame);
    Vec3 way = Player().Position() - owner->Position();
    if (stateTime > timeLimit && Dot(way, way) < minPlaerDistanceSqrt)
        GoToState(stateAfterTimeLimitExpired);
}

void CEnemyStateChasePlayerTimeAndDistanceLimited::AddNextStates(std::vector<EEnemyStateId>& next) const {
    CEnemyStateChasePlayer::AddNextStates(next);
    next.push_back(stateAfterTimeLimitExpired);
}
