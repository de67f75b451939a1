#include "agents/explosions/CExplosionGrenade.h"
#include "agents/explosions/BlastSounds.h"
#include "services/CSoundEngine.h"

DESCRIBE(CExplosionGrenade, CExplosion)
END

void CExplosionGrenade::PlaySound() { CSoundEngine::PlaySound(BlastSounds::grenade, &GetObject()); }
