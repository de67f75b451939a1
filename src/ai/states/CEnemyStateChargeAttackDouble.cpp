/*
 * Counts successive charges on the owner's blackboard, so the number survives from one run of the
 * state to the next. The first charge turns whatever state is requested into RootMotionAttack; the
 * second lets the request through.
 */
#include "ai/states/CEnemyStateChargeAttackDouble.h"
#include "ai/CAgentAi.h"

DESCRIBE(CEnemyStateChargeAttackDouble, CEnemyStateChargeAttack)
END

bool CEnemyStateChargeAttackDouble::IsFirst() const { return owner->BlackBoard.attacksInRowDone == 1; }

void CEnemyStateChargeAttackDouble::OnStateStart() {
    int& done = owner->BlackBoard.attacksInRowDone;
    // Counted before the base start, so that IsFirst() already describes this run: 0 becomes 1,
    // the first charge; 1 becomes 2 and wraps to 0, the second.
    if (++done >= 2)
        done = 0;
    CEnemyStateChargeAttack::OnStateStart();
}

void CEnemyStateChargeAttackDouble::GoToState(EEnemyStateId state) {
    CEnemyStateChargeAttack::GoToState(IsFirst() ? EEnemyStateId::RootMotionAttack : state);
}

void CEnemyStateChargeAttackDouble::OnStateEnd() {
    CEnemyStateChargeAttack::OnStateEnd();
    if (owner->BlackBoard.attacksInRowDone > 1)
        owner->BlackBoard.attacksInRowDone = 0;
}

void CEnemyStateChargeAttackDouble::AddNextStates(std::vector<EEnemyStateId>& next) const {
    CEnemyStateChargeAttack::AddNextStates(next);
    next.push_back(EEnemyStateId::RootMotionAttack);
}
