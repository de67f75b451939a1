#include "agents/explosions/CExplosionGreen.h"
#include "agents/explosions/BlastSounds.h"
#include "services/CSoundEngine.h"

DESCRIBE(CExplosionGreen, CExplosion)
END

void CExplosionGreen::PlaySound() { CSoundEngine::PlaySound(BlastSounds::slime, &GetObject()); }
