#include "ai/Shots.h"
#include "agents/CAgent.h"
#include "agents/actions/CAgentActionFireAi.h"
#include "data/records/CConfigEnemyWeaponExplodable.h"

SShot Shots::Of(const CConfigEnemyWeapon& weapon, const CAgentActionFireAi& action) {
    SShot shot;
    shot.projectileId = weapon.projectile;
    shot.damage = weapon.damage;
    shot.projectileSpeed = weapon.projectileSpeed;
    shot.projectileMaxTravelDistance = weapon.projectileMaxTravelDistance;
    shot.startPosition = action.Origin;
    shot.dir = action.Direction;
    shot.targetPos = action.TargetPos;
    shot.path = action.Path;
    shot.owner = action.Owner();
    shot.possibleBouncesCount = weapon.projectileBouncesCount;
    shot.delay = action.Delay;
    shot.traveledDistanceToShow = action.TraveledDistanceToShowProjectile;
    shot.force = weapon.force;
    if (auto* bursting = dynamic_cast<const CConfigEnemyWeaponExplodable*>(&weapon))
        shot.explosionData = SProjectileExplosionData{bursting->force,
                                                      bursting->radius,
                                                      bursting->cameraShakeRadius,
                                                      bursting->cameraShakeForce,
                                                      bursting->cameraShakeDuration,
                                                      bursting->explosionId};
    shot.staticGeometryCollisionMask = weapon.staticGeometryCollisionMask;
    shot.damageGeometryCollisionLayerMask = weapon.damageGeometryCollisionMask;
    shot.avaliblePiercings = weapon.projectilePiercingsCount;
    shot.onDestroy = action.OnProjectileDestroy;
    return shot;
}
