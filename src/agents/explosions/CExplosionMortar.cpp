#include "agents/explosions/CExplosionMortar.h"
#include "agents/explosions/BlastSounds.h"
#include "services/CSoundEngine.h"

DESCRIBE(CExplosionMortar, CExplosion)
END

void CExplosionMortar::PlaySound() { CSoundEngine::PlaySound(BlastSounds::mortar, &GetObject()); }
