#include "agents/explosions/CExplosionGrenade.h"
#include "services/CSoundEngine.h"

DESCRIBE(CExplosionGrenade, CExplosion)
END

void CExplosionGrenade::PlaySound() { CSoundEngine::PlaySound(3355065672, &GetObject()); }
