/*
 * Describes the fields of the explosion record, with the camera shake values among them.
 */
#include "data/records/SProjectileExplosionData.h"

DESCRIBE(SProjectileExplosionData)
    FIELDS(explosionImpactForce, explosionRadius, cameraShakeExplosionRadius, cameraShakeExplosionForce,
           cameraShakeExplosionDuration, explosionId)
END
