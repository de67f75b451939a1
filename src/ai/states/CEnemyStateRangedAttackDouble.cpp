/*
 * Turns one aimed shot into a pair from shoot points 0 and 1, both along the same flattened
 * direction.
 */
#include "ai/states/CEnemyStateRangedAttackDouble.h"
#include "ai/CAgentAi.h"
#include "engine/CUtils.h"

DESCRIBE(CEnemyStateRangedAttackDouble, CEnemyStateRangedAttack)
    FIELDS(delayBetweenDoubleShoot)
END

void CEnemyStateRangedAttackDouble::SendFireAction(int, Vec3 origin, const SAim& aim, uint32_t soundId, int,
                                                   bool playMuzzle) {
    SAiShot shot = Shot(origin, {Normalized(CUtils::HorizontalVec3(aim.dir)), aim.targetPos}, soundId, 0, playMuzzle);
    Fire(shot);
    // The first shot is reused, so the second keeps its direction, target, sound and muzzle flag.
    shot.weapon = GetSecondWeaponId();
    shot.origin = owner->GetRangedShootPointPosition(1);
    shot.delay = delayBetweenDoubleShoot;
    shot.shootPoint = 1;
    Fire(shot);
}
