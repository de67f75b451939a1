#include "ai/states/CEnemyStateBlindMoveForConstantTime.h"
#include "ai/CAgentAi.h"

DESCRIBE(CEnemyStateBlindMoveForConstantTime, CEnemyStateBlindMove)
    FIELDS(moveDuration)
END

void CEnemyStateBlindMoveForConstantTime::OnStateStart() {
    CEnemyStateBlindMove::OnStateStart();
    stateTime = 0;
}

// Counts updates, not frames, so it lasts longer when there are many enemies.
void CEnemyStateBlindMoveForConstantTime::OnStateUpdate(int) {
    stateTime += owner->DeltaTime();
    if (stateTime >= moveDuration)
        GoToState(nextState);
    else if (IsAtTarget())
        MayGoOn() ? GoNextPos() : GoToState(nextState);
}
