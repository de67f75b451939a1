/*
 * Plays one authored sound when the shot is launched and another when it is destroyed, a forced
 * destruction included, both after the kinetic base class has done its part.
 */
#include "agents/projectiles/CProjectileEnemy.h"
#include "services/CSoundEngine.h"

DESCRIBE(CProjectileEnemy, CProjectileKinetic)
    FIELDS(startSound, endSound)
END

void CProjectileEnemy::InitWithDir(const SShot& shot) {
    CProjectileKinetic::InitWithDir(shot);
    CSoundEngine::PlaySound(CSoundEngine::GetSerializedSound(startSound), &GetObject());
}

void CProjectileEnemy::OnProjectileDestroy(bool forceKill) {
    CProjectileKinetic::OnProjectileDestroy(forceKill);
    CSoundEngine::PlaySound(CSoundEngine::GetSerializedSound(endSound), &GetObject());
}
