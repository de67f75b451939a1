/*
 * Plays the slime sound, shared with CExplosionSlime, when CExplosion::Explode asks for it.
 */
#include "agents/explosions/CExplosionGreen.h"
#include "agents/explosions/ExplosionSounds.h"
#include "services/CSoundEngine.h"

DESCRIBE(CExplosionGreen, CExplosion)
END

void CExplosionGreen::PlaySound() { CSoundEngine::PlaySound(ExplosionSounds::slime, &GetObject()); }
