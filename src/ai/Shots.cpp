/*
 * Helpers for AI attacks, on both sides of the fire action. Fire, Fan and Split work for the
 * states: they pack an SAiShot into a fire action on the shooter, or prepare a callback that fires
 * again where a projectile ended. Of works for the weapon: it merges the weapon's authored values
 * with those of the action into the data for the projectile. Explode needs neither weapon nor
 * projectile, and ConfigError checks authored weapons against their projectile content.
 */
#include "ai/Shots.h"
#include "agents/CAgent.h"
#include "agents/actions/CAgentActionFireAi.h"
#include "agents/explosions/CExplosion.h"
#include "agents/projectiles/CProjectileBalistics.h"
#include "agents/projectiles/CProjectileEnemy.h"
#include "agents/projectiles/CProjectileKineticOnPath.h"
#include "agents/projectiles/CProjectileLaser.h"
#include "agents/projectiles/CProjectileSin.h"
#include "ai/Aiming.h"
#include "ai/CAgentAi.h"
#include "data/records/CConfigEnemyWeaponExplodable.h"
#include "platform/content/Content.h"
#include "platform/text/Format.h"
#include "pools/CPoolHolder.h"

// The weapon supplies what is the same for each shot, such as damage, speed, range, bounces and
// piercings. The action supplies what the state decided for this one: origin, direction, target,
// path, delay and the callback.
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
    // Only explodable weapons have explosion values; for others explosionData keeps its default.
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

// The action is added and finished in one call, so the state has nothing to end later. The
// arguments are positional: a new SAiShot field has to be passed on here, or it has no effect.
void Shots::Fire(CAgentAi& shooter, const SAiShot& shot) {
    shooter.AgentActionHandler.AddAndFinish(CAgentActionFireAi::Get(
        &shooter, shot.weapon, shot.direction, shot.origin, shot.delay, shot.target, shot.hiddenDistance, shot.sound,
        shot.shootPoint, shot.muzzle, shot.path, nullptr, shot.onDestroy));
}

// The shot is taken by value, so each pass can overwrite the direction without touching the
// caller's. All else is shared, including the callback, which runs for each projectile of the fan.
// A count of 0 fires nothing.
void Shots::Fan(CAgentAi& shooter, SAiShot shot, Vec3 middle, float width, int count) {
    for (int i = 0; i < count; i++) {
        shot.direction = Aiming::Fan(middle, -width, i, count);
        Fire(shooter, shot);
    }
}

std::function<void(IProjectile&)> Shots::Split(CAgentAi& shooter,
                                               std::function<void(Vec3 position, Vec3 direction)> others) {
    // Holds a Ref and not the reference, because the projectile can outlast the shooter. The
    // callback owns `others`, so whatever that captures must stay valid until the projectile ends
    // too.
    return [shooter = Ref<CAgentAi>(&shooter), others = std::move(others)](IProjectile& ended) {
        auto* shot = dynamic_cast<CProjectileBase*>(&ended);
        // Two tests for the shooter: the Ref may be empty, or the fighter may still exist but be
        // dead. Projectiles not derived from CProjectileBase are ignored.
        if (shot && shooter && !shooter->IsDead())
            others(shot->CurrentPosition(), Normalized(shot->Direction()));
    };
}

void Shots::Explode(CAgentAi& shooter, const SAiExplosion& data) {
    // If the pool gives no explosion, the call has no effect, damage included.
    if (auto* explosion = CPoolHolder::Take<CExplosion>(data.id))
        explosion->Explode(data.position, {0, 1, 0}, &shooter, data.damage, data.radius, data.force,
                           data.cameraShakeRadius, data.cameraShakeForce, data.cameraShakeDuration, data.hurts);
}

// Each projectile type needs a projectile of a certain class.
std::string Shots::ConfigError(const CConfigEnemyWeapon& weapon) {
    // A weapon without a projectile counts as valid, since there is nothing to load.
    if (weapon.projectile == EProjectileId::None)
        return {};
    // The content name is built from the enumerator's name, so renaming an enumerator requires
    // renaming its content.
    const std::string path = "OrwynEngine:Shot" + EnumName(weapon.projectile);
    auto* shot = Content::Load<SceneObject>(path);
    if (!shot)
        return "there is no " + path;
    auto fits = [&] {
        switch (weapon.projectileType) {
        case EProjectileType::Kinetic:
            // Ballistic projectiles are refused here; they belong to the Balistic type below.
            return shot->Get<CProjectileBase>() && !shot->Get<CProjectileBalistics>();
        case EProjectileType::KineticOnPath:
            return shot->Get<CProjectileKineticOnPath>() != nullptr;
        case EProjectileType::Sin:
            return shot->Get<CProjectileSin>() != nullptr;
        case EProjectileType::Balistic:
            return shot->Get<CProjectileBalistics>() != nullptr;
        case EProjectileType::Mortar:
            return shot->Get<CProjectileEnemy>() != nullptr;
        case EProjectileType::Base:
            return shot->Get<CProjectileLaser>() != nullptr;
        // A projectile type without a case is reported as an error, so a new type must be added
        // here.
        default:
            return false;
        }
    };
    return fits() ? "" : Format("{0} can't be fired as {1}", weapon.projectile, weapon.projectileType);
}
