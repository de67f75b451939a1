/*
 * Doubles each aimed shot: one at once, and a turned one from the same origin after a delay.
 */
#include "ai/states/CEnemyStateRangedAttackPlantTurret.h"

DESCRIBE(CEnemyStateRangedAttackPlantTurret, CEnemyStateRangedAttackWithDirections)
    FIELDS(delayBetweenPlantTurretShoots)
END

void CEnemyStateRangedAttackPlantTurret::SendFireAction(int, Vec3 origin, const SAim& aim, uint32_t soundId, int,
                                                        bool playMuzzle) {
    Fire(Shot(origin, aim, soundId, 0, playMuzzle));
    SAiShot shot = Shot(origin, {RotateY(aim.dir, 45), aim.targetPos}, soundId, 1, playMuzzle);
    // The order is ignored, so the first shots of all directions leave together, and so do the
    // second ones.
    shot.delay = delayBetweenPlantTurretShoots;
    Fire(shot);
}
