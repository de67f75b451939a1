#include "agents/explosions/CExplosionZombie.h"
#include "services/CSoundEngine.h"

DESCRIBE(CExplosionZombie, CExplosion)
END

void CExplosionZombie::PlaySound() {
    CSoundEngine::PlaySound(3355065672, &GetObject());
    CSoundEngine::PlaySound(149880890, &GetObject());
}
