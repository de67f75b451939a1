/*
 * Supplies the slime sound; finding and hitting victims is left to CExplosion.
 */
#include "agents/explosions/CExplosionSlime.h"
#include "agents/explosions/ExplosionSounds.h"
#include "services/CSoundEngine.h"

DESCRIBE(CExplosionSlime, CExplosion)
END

void CExplosionSlime::PlaySound() { CSoundEngine::PlaySound(ExplosionSounds::slime, &GetObject()); }
