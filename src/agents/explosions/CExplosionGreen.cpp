#include "agents/explosions/CExplosionGreen.h"
#include "services/CSoundEngine.h"

DESCRIBE(CExplosionGreen, CExplosion)
END

void CExplosionGreen::PlaySound() { CSoundEngine::PlaySound(1854802646, &GetObject()); }
