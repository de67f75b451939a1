/*
 * Spreads the projectiles over a fan by their index and gives each a random short delay in place
 * of the even spacing.
 */
#include "ai/states/CEnemyStateRangedAttackHunter.h"
#include "ai/AiSounds.h"
#include "platform/maths/Random.h"

DESCRIBE(CEnemyStateRangedAttackHunter, CEnemyStateRangedAttack)
END

void CEnemyStateRangedAttackHunter::OnStateStart() {
    CEnemyStateRangedAttack::OnStateStart();
    PlaySound(AiSounds::attack);
}

float CEnemyStateRangedAttackHunter::GetDelayBetweenShoots(int) const { return Random::Range(0.0f, 0.05f); }

std::optional<Aiming::SAim> CEnemyStateRangedAttackHunter::GetFireTarget(int projectileId) {
    std::optional<SAim> aim = CEnemyStateRangedAttack::GetFireTarget(projectileId);
    // The start of the state asks for index 0, so the attack animation is aimed along that shot of
    // the fan.
    if (aim)
        aim->dir = Aiming::Fan(aim->dir, 50, projectileId, projectilesCount);
    return aim;
}
