/*
 * Supplies the mortar sound, played on the explosion's own object after it has been moved.
 */
#include "agents/explosions/CExplosionMortar.h"
#include "agents/explosions/ExplosionSounds.h"
#include "services/CSoundEngine.h"

DESCRIBE(CExplosionMortar, CExplosion)
END

void CExplosionMortar::PlaySound() { CSoundEngine::PlaySound(ExplosionSounds::mortar, &GetObject()); }
