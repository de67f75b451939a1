/*
 * Keeps a list of rings and fades them out on death or on return to the pool, whichever comes
 * first. The list is then emptied, so that the later call doesn't end the same rings again.
 */
#include "ai/bosses/CAgentEnemyBossElectro.h"
#include "ai/bosses/CBossDamageCircle.h"

DESCRIBE(CAgentEnemyBossElectro, CAgentEnemy)
END

void CAgentEnemyBossElectro::OnDie(float victimDamage) {
    CAgentEnemy::OnDie(victimDamage);
    DestroyCircles();
}

void CAgentEnemyBossElectro::OnReturnToPool() {
    CAgentEnemy::OnReturnToPool();
    DestroyCircles();
}

void CAgentEnemyBossElectro::DestroyCircles() {
    for (const Ref<CBossDamageCircle>& circle : circles)
        if (circle)
            circle->DestroySelf();
    circles.clear();
}
