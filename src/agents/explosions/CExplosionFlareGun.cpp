#include "agents/explosions/CExplosionFlareGun.h"
#include "agents/CAgent.h"
#include "agents/actions/CAgentActionFireAi.h"
#include "agents/explosions/ExplosionSounds.h"
#include "data/ids/EEnemyWeapon.h"
#include "services/CSoundEngine.h"

DESCRIBE(CExplosionFlareGun, CExplosion)
END

void CExplosionFlareGun::PlaySound() { CSoundEngine::PlaySound(ExplosionSounds::flare, &GetObject()); }

void CExplosionFlareGun::Explode(Vec3 newPosition, Vec3 normal, CAgent* shoter, float newDamage, float radius,
                                 float impactForce, float cameraShakeRadius, float shakeForce, float shakeDuration,
                                 LayerMask collisonLayerMask, bool playSound) {
    Ref<CAgent> shooter = shoter;
    CExplosion::Explode(newPosition, normal, shoter, newDamage, radius, impactForce, cameraShakeRadius, shakeForce,
                        shakeDuration, collisonLayerMask, playSound);
    for (int i = 0; i < 4 && shooter; i++) {
        Vec3 direction = RotateY({0, 0, 1}, static_cast<float>(135 + 90 * i));
        shooter->AgentActionHandler.AddAndFinish(
            CAgentActionFireAi::Get(shooter.Get(), EEnemyWeapon::CutterFirestarterFlame, direction, newPosition, 0, {},
                                    0, 0, 0, false, {}, nullptr, nullptr));
    }
}
