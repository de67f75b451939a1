/*
 * Plain data: force and radius of the blast, a separate radius, force and duration for the camera
 * shake, and an explosion id.
 */
#pragma once
#include "data/ids/EExplosionId.h"
#include "platform/core/Describe.h"

// The explosion of a projectile.
struct SProjectileExplosionData {
    DESCRIBED(SProjectileExplosionData)
    float explosionImpactForce = 0;
    float explosionRadius = 0;
    float cameraShakeExplosionRadius = 0;
    float cameraShakeExplosionForce = 0;
    float cameraShakeExplosionDuration = 0;
    EExplosionId explosionId = EExplosionId::None;
};
