/*
 * Adds a slime burst to the normal death of an enemy. OnDie first lets the base finish, including
 * successors and shrapnel, then places the effect and fires four projectiles in a ring, using the
 * values of the slime weapon.
 */
#include "ai/CAgentEnemyWormPro.h"
#include "agents/effects/Effects.h"
#include "agents/projectiles/CProjectilesManager.h"
#include "ai/Aiming.h"
#include "battle/Battle.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigEnemyWeapon.h"

DESCRIBE(CAgentEnemyWormPro, CAgentEnemy)
END

void CAgentEnemyWormPro::OnDie(float victimDamage) {
    CAgentEnemy::OnDie(victimDamage);
    Effects::Place(EParticleId::WormExplosion, Position(), {0, 0, 1});
    auto* weapon = GetWeapon<CConfigEnemyWeapon>(EEnemyWeapon::WormProSlimeProjectile);
    auto* manager = CurrentBattle::Projectiles();
    // Weapon and manager are tested in the loop condition, so if either is missing no slime flies,
    // while the effect above still appears. Aiming::Ring gets the index 1 to 4 and the total,
    // which gives each projectile its own direction. The worm is the owner and already dead, hence
    // the flag that permits firing after the shooter's death.
    for (int i = 1; weapon && manager && i <= 4; i++)
        manager->FireProjectileKineticInDir({.projectileId = weapon->projectile,
                                             .damage = weapon->damage,
                                             .projectileSpeed = weapon->projectileSpeed,
                                             .projectileMaxTravelDistance = weapon->projectileMaxTravelDistance,
                                             .startPosition = CenterPoint(),
                                             .dir = Aiming::Ring({0, 0, 1}, i, 4),
                                             .owner = this,
                                             .possibleBouncesCount = weapon->projectileBouncesCount,
                                             .delay = 0.7f,
                                             .force = weapon->force,
                                             .ejectProjectileIfShooterIsDead = true,
                                             .staticGeometryCollisionMask = weapon->staticGeometryCollisionMask,
                                             .damageGeometryCollisionLayerMask = weapon->damageGeometryCollisionMask});
}
