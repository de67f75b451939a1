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

// Swings a shot from side to side.
struct SProjectileSin {
    float sinAplytude = 0;
    float sinFrequention = 0; // radians a second
};

// One shot as its shooter orders it. Each fire method of CProjectilesManager says what it reads:
//
//     manager.FireProjectileKineticInDir({.projectileId = EProjectileId::Slime, .damage = 12, ...});
struct SShot {
    EProjectileId projectileId = EProjectileId::None;
    float damage = 0;
    float projectileSpeed = 0; // units a second
    float projectileMaxTravelDistance = 300;
    Vec3 startPosition = {};
    Vec3 dir = {};       // or, for what is thrown:
    Vec3 targetPos = {}; //
    std::vector<Vec3> path = {};
    Ref<CAgent> owner = {};       // the shooter
    Ref<CAgent> targetAgent = {}; // whom a rocket seeks
    int possibleBouncesCount = 0;
    float delay = 0;
    float traveledDistanceToShow = 0; // passed at once; from there the shot grows in
    float force = 0;
    bool ejectProjectileIfShooterIsDead = false; // a delayed shot leaves even so
    std::function<void()> onFireStart = {};      // when the shot has left
    std::optional<SProjectileExplosionData> explosionData = {};
    std::optional<SProjectileSin> sinData = {};
    LayerMask staticGeometryCollisionMask = {};       // stops it
    LayerMask damageGeometryCollisionLayerMask = {};  // is hurt by it and by its blast
    int avaliblePiercings = 0;                        // bodies that it may pass through
    bool isLastShoot = false;                         // of the magazine
    float damageMod = 1;                              //
    float markerDisplayDelay = 0;                     // of what comes from above
    float markerDisplayDuration = 0;                  //
    bool useAbilities = true;                         // a rocket may ricochet
    std::function<void(IProjectile&)> onDestroy = {}; // when the shot ends
};
