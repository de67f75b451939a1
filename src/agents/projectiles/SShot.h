#pragma once
#include "data/ids/EProjectileId.h"
#include "data/records/SProjectileExplosionData.h"
#include "platform/core/Object.h"
#include "platform/maths/Maths.h"
#include <functional>
#include <optional>
#include <vector>

class CAgent;
class IProjectile;

// Sine movement of a projectile.
struct SProjectileSin {
    float sinAplytude = 0;
    float sinFrequention = 0; // radians a second
};

// Parameters of one shot. Each Fire method of CProjectilesManager says which it uses:
//
//     manager.FireProjectileKineticInDir({.projectileId = EProjectileId::Slime, .damage = 12, ...});
struct SShot {
    EProjectileId projectileId = EProjectileId::None;
    float damage = 0;
    float projectileSpeed = 0; // units a second
    float projectileMaxTravelDistance = 300;
    Vec3 startPosition = {};
    Vec3 dir = {};
    Vec3 targetPos = {}; // thrown shots use it instead of `dir`
    std::vector<Vec3> path = {};
    Ref<CAgent> owner = {};       // the shooter
    Ref<CAgent> targetAgent = {}; // target of a rocket
    int possibleBouncesCount = 0;
    float delay = 0;
    float traveledDistanceToShow = 0; // skipped at the launch; the projectile appears there
    float force = 0;
    bool ejectProjectileIfShooterIsDead = false; // true: a delayed shot is fired anyway
    std::function<void()> onFireStart = {};      // called after the shot was fired
    std::optional<SProjectileExplosionData> explosionData = {};
    std::optional<SProjectileSin> sinData = {};
    LayerMask staticGeometryCollisionMask = {};      // layers that stop it
    LayerMask damageGeometryCollisionLayerMask = {}; // layers that take damage from it and its explosion
    int avaliblePiercings = 0;                       // number of fighters that it can pierce
    bool isLastShoot = false;                        // last shot of the magazine
    float damageMod = 1;
    float markerDisplayDelay = 0; // for shells that fall from above
    float markerDisplayDuration = 0;
    bool useAbilities = true;                         // a rocket can ricochet
    std::function<void(IProjectile&)> onDestroy = {}; // called when the projectile ends
};
