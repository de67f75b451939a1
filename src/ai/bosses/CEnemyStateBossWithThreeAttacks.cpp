/*
 * Extends the choice to three attacks with a single roll and keeps the result in attackId, by
 * which DoFire later picks the matching shots.
 */
#include "ai/bosses/CEnemyStateBossWithThreeAttacks.h"
#include "platform/maths/Random.h"

DESCRIBE(CEnemyStateBossWithThreeAttacks, CEnemyStateBossWithTwoAttacks)
    FIELDS(attack3Duration, attack3Time, attack3AnimSpeedMod, attack3Chance)
END

void CEnemyStateBossWithThreeAttacks::OnStateStart() {
    // The base version is not called, because it would roll and start an attack of its own.
    InitStateTime();
    float roll = Random::Value();
    // The second attack needs attack1Chance below attack3Chance: with 0.3 and 0.6, a roll of 0.2
    // gives the first, 0.5 the second and 0.8 the third.
    attackId = roll > attack3Chance ? 2 : roll < attack1Chance ? 0 : 1;
    if (attackId == 0)
        DoAttack1();
    else if (attackId == 1)
        DoAttack2();
    else
        DoAttack3();
    attacked = false;
}

void CEnemyStateBossWithThreeAttacks::DoFire() {
    if (attackId == 0)
        DoFire1();
    else if (attackId == 1)
        DoFire2();
    else
        DoFire3();
}
