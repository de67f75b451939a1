/*
 * Replaces the melee hit with a ring of shots from the first shoot point, using the same weapon
 * field.
 */
#include "ai/states/CEnemyStateRootMotionAttackJumperPro.h"
#include "ai/AiSounds.h"
#include "ai/Aiming.h"
#include "ai/CAgentAi.h"
#include "platform/maths/Random.h"

DESCRIBE(CEnemyStateRootMotionAttackJumperPro, CEnemyStateRootMotionAttack)
    FIELDS(firesCount)
END

void CEnemyStateRootMotionAttackJumperPro::DoFire() {
    // Only the first direction is random, so the gaps between the shots lie elsewhere in each
    // attack; Ring gets the others from it.
    Vec3 first = RotateY({0, 0, 1}, Random::Range(0.0f, 360.0f)), origin = owner->GetRangedShootPointPosition(0);
    for (int i = 0; i < firesCount; i++)
        Fire({.weapon = weapon,
              .direction = Aiming::Ring(first, i, firesCount),
              .origin = origin,
              .hiddenDistance = 1,
              .sound = AiSounds::attack});
}
