#include "agents/explosions/CExplosionZombie.h"
#include "agents/explosions/BlastSounds.h"
#include "services/CSoundEngine.h"

DESCRIBE(CExplosionZombie, CExplosion)
END

void CExplosionZombie::PlaySound() {
    CSoundEngine::PlaySound(BlastSounds::grenade, &GetObject());
    CSoundEngine::PlaySound(BlastSounds::corpse, &GetObject());
}
