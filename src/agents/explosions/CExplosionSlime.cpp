#include "agents/explosions/CExplosionSlime.h"
#include "services/CSoundEngine.h"

DESCRIBE(CExplosionSlime, CExplosion)
END

void CExplosionSlime::PlaySound() { CSoundEngine::PlaySound(1854802646, &GetObject()); }
