/*
 * Turns the heading by a small angle before the base class moves the projectile, so the straight
 * steps add up to a circle.
 */
#include "agents/projectiles/CProjectileRounded.h"

DESCRIBE(CProjectileRounded, CProjectileEnemy)
    FIELDS(turningSpeed)
END

bool CProjectileRounded::UpdateProjectile(float deltaTime, float time) {
    // Scaled by the frame time: at 5 degrees a second, a full circle takes 72 seconds.
    SetDirection(RotateY(Direction(), turningSpeed * deltaTime));
    return CProjectileEnemy::UpdateProjectile(deltaTime, time);
}
