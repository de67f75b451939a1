#include "agents/explosions/CExplosionMortar.h"
#include "services/CSoundEngine.h"

DESCRIBE(CExplosionMortar, CExplosion)
END

void CExplosionMortar::PlaySound() { CSoundEngine::PlaySound(487870377, &GetObject()); }
