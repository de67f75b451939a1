/*
 * Runs the normal chase and adds a second way out, which needs both conditions at once: the time
 * limit has passed and the hero is closer than minPlayerDistance. Until he comes that close, the
 * chase simply goes on.
 */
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

// Checked even if the chase has just requested the next state: this request replaces it.
void CEnemyStateChasePlayerTimeAndDistanceLimited::OnStateUpdate(int frame) {
    CEnemyStateChasePlayer::OnStateUpdate(frame);
    Vec3 offset = Player().Position() - owner->Position();
    // Squared values avoid a root: with a minPlayerDistance of 4, a hero 3 away gives 9 < 16.
    if (stateTime > timeLimit && Dot(offset, offset) < minPlaerDistanceSqrt)
        GoToState(stateAfterTimeLimitExpired);
}

void CEnemyStateChasePlayerTimeAndDistanceLimited::AddNextStates(std::vector<EEnemyStateId>& next) const {
    CEnemyStateChasePlayer::AddNextStates(next);
    next.push_back(stateAfterTimeLimitExpired);
}
