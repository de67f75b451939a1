/*
 * Chases like the base class until maxStateDuration has passed, then requests RootMotionAttack
 * without checking distance or visibility.
 */
#include "ai/states/CEnemyStateChasePlayerBossSlobber.h"

DESCRIBE(CEnemyStateChasePlayerBossSlobber, CEnemyStateChasePlayer)
    FIELDS(maxStateDuration)
END

void CEnemyStateChasePlayerBossSlobber::OnStateUpdate(int frame) {
    if (stateTime > maxStateDuration)
        GoToState(EEnemyStateId::RootMotionAttack);
    else
        CEnemyStateChasePlayer::OnStateUpdate(frame);
}
