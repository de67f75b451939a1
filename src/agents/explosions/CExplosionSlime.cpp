#include "agents/explosions/CExplosionSlime.h"
#include "agents/explosions/BlastSounds.h"
#include "services/CSoundEngine.h"

DESCRIBE(CExplosionSlime, CExplosion)
END

void CExplosionSlime::PlaySound() { CSoundEngine::PlaySound(BlastSounds::slime, &GetObject()); }
