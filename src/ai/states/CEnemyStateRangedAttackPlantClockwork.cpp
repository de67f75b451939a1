/*
 * Starts each shot some way out along its own direction and delays it by its order.
 */
#include "ai/states/CEnemyStateRangedAttackPlantClockwork.h"

DESCRIBE(CEnemyStateRangedAttackPlantClockwork, CEnemyStateRangedAttackWithDirections)
    FIELDS(originOffset)
END

void CEnemyStateRangedAttackPlantClockwork::SendFireAction(int order, Vec3 origin, const SAim& aim, uint32_t soundId,
                                                           int, bool playMuzzle) {
    // With a direction of length 1 and the default offset of 2, the shot starts two units from the
    // origin.
    SAiShot shot = Shot(origin + aim.dir * originOffset, aim, soundId, 0, playMuzzle);
    shot.delay = GetDelayBetweenShoots(order);
    Fire(shot);
}
