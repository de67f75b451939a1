/*
 * Runs the normal explosion with the flare sound and then lets the shooter fire four flames from
 * the same point. The flames are actions of the shooter, so without a shooter there are none.
 */
#include "agents/explosions/CExplosionFlareGun.h"
#include "agents/CAgent.h"
#include "agents/actions/CAgentActionFireAi.h"
#include "agents/explosions/ExplosionSounds.h"
#include "data/ids/EEnemyWeapon.h"
#include "services/CSoundEngine.h"

DESCRIBE(CExplosionFlareGun, CExplosion)
END

void CExplosionFlareGun::PlaySound() { CSoundEngine::PlaySound(ExplosionSounds::flare, &GetObject()); }

void CExplosionFlareGun::Explode(Vec3 newPosition, Vec3 normal, CAgent* shooter, float newDamage, float radius,
                                 float impactForce, float cameraShakeRadius, float shakeForce, float shakeDuration,
                                 LayerMask collisionLayerMask, bool playSound) {
    // Taken before the hits, because they may remove the shooter and leave the raw pointer
    // dangling. The loop tests it again before each flame.
    Ref<CAgent> shooterRef = shooter;
    CExplosion::Explode(newPosition, normal, shooter, newDamage, radius, impactForce, cameraShakeRadius, shakeForce,
                        shakeDuration, collisionLayerMask, playSound);
    for (int i = 0; i < 4 && shooterRef; i++) {
        // The angles are 135, 225, 315 and 405 degrees, which are the four diagonals.
        Vec3 direction = RotateY({0, 0, 1}, static_cast<float>(135 + 90 * i));
        shooterRef->AgentActionHandler.AddAndFinish(
            CAgentActionFireAi::Get(shooterRef.Get(), EEnemyWeapon::CutterFirestarterFlame, direction, newPosition, 0,
                                    {}, 0, 0, 0, false, {}, nullptr, nullptr));
    }
}
