/*
 * Starts an idle action and leaves when its duration is over or, if authored, when the hero is too
 * far away. Both exits ask GetNextState(), which subclasses can override.
 */
#include "ai/states/CEnemyStateIdle.h"
#include "ai/CAgentAi.h"
#include "data/records/CConfigAi.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyStateIdle, CEnemyStateWithTimer)
    FIELDS(animDuration, nextState, disableIfPlayerIsTooFar, playerIsTooFarDistance, minIdleTime)
END

void CEnemyStateIdle::Init(CAgentAi* newOwner) {
    CEnemyStateWithTimer::Init(newOwner);
    playerIsTooFarDistanceSqrt = playerIsTooFarDistance * playerIsTooFarDistance;
}

EEnemyStateId CEnemyStateIdle::NextState() const {
    return nextState == EEnemyStateId::None ? owner->Config->initialState : nextState;
}
void CEnemyStateIdle::AddNextStates(std::vector<EEnemyStateId>& next) const { next.push_back(nextState); }

void CEnemyStateIdle::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    StartAction(CAgentActionIdleAi::Get(owner.Get(), animDuration));
}

void CEnemyStateIdle::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    // Holds back both exits: with a minIdleTime of 1 and an action of 0.5 seconds, the state ends
    // after 1 second.
    if (stateTime < minIdleTime)
        return;
    // Without a running idle action, only the distance check can end the state here.
    if (Idle && Idle->Duration <= stateTime)
        GoToState(GetNextState());
    else
        TryGoNextPosIfPlayerIsFar();
}

void CEnemyStateIdle::TryGoNextPosIfPlayerIsFar() {
    Vec3 offset = Player().GetTransform().Position() - owner->Position();
    if (disableIfPlayerIsTooFar && Dot(offset, offset) > playerIsTooFarDistanceSqrt)
        GoToState(GetNextState());
}
