/*
 * Turns towards the hero in each update in which he is alive and in view, else flies on. No target
 * is stored, so he can be lost and found again.
 */
#include "agents/projectiles/CProjectileAutoRocketAutonomeChasePlayer.h"
#include "agents/CAgent.h"
#include "battle/Battle.h"

DESCRIBE(CProjectileAutoRocketAutonomeChasePlayer, CProjectileAutoRocketAutonomeBase)
    FIELDS(rotationSpeed)
END

bool CProjectileAutoRocketAutonomeChasePlayer::UpdateProjectile(float deltaTime, float time) {
    CAgent* hero = CurrentBattle::Hero();
    if (hero && !hero->IsDead() && IsInView(*hero))
        TurnTo(*hero, deltaTime * rotationSpeed);
    return CProjectileAutoRocketAutonomeBase::UpdateProjectile(deltaTime, time);
}
