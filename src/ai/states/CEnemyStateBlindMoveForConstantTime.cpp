#include "ai/states/CEnemyStateBlindMoveForConstantTime.h"
#include "ai/CAgentAi.h"

DESCRIBE(CEnemyStateBlindMoveForConstantTime, CEnemyStateBlindMove)
    FIELDS(moveDuration)
END

void CEnemyStateBlindMoveForConstantTime::OnStateStart() {
    CEnemyStateBlindMove::OnStateStart();
    stateTime = 0;
}

// His clock counts turns, not frames: in a crowd he keeps on longer.
void CEnemyStateBlindMoveForConstantTime::OnStateUpdate(int) {
    stateTime += owner->DeltaTime();
    if (stateTime >= moveDuration)
        GoToState(nextState);
    else if (IsAtTarget())
        MayGoOn() ? GoNextPos() : GoToState(nextState);
}
