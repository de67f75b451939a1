/*
 * Expands one aim into two salvos, 0.18 seconds apart, with a fan of projectilesCount shots from
 * each barrel. Three projectiles make twelve shots.
 */
#include "ai/states/CEnemyStateRangedAttackShotgun.h"
#include "ai/CAgentAi.h"

DESCRIBE(CEnemyStateRangedAttackShotgun, CEnemyStateRangedAttack)
END

void CEnemyStateRangedAttackShotgun::SendFireAction(int, Vec3, const SAim& aim, uint32_t soundId, int,
                                                    bool playMuzzle) {
    // Three projectiles give a step of 10 and angles of 10, 0 and -10. The lower bound of 1
    // prevents a division by zero.
    float step = 30 / static_cast<float>(std::max(projectilesCount, 1));
    for (float delay : {0.0f, 0.18f})
        for (int barrel : {0, 1})
            for (int i = 0; i < projectilesCount; i++) {
                Vec3 direction = RotateY(aim.dir, 10 - static_cast<float>(i) * step);
                SAiShot shot = Shot(owner->GetRangedShootPointPosition(barrel), {direction, aim.targetPos}, soundId,
                                    barrel, playMuzzle);
                shot.delay = delay;
                Fire(shot);
            }
}
