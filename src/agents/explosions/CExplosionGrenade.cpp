/*
 * Supplies the grenade sound; Explode has already moved the object to the blast by then.
 */
#include "agents/explosions/CExplosionGrenade.h"
#include "agents/explosions/ExplosionSounds.h"
#include "services/CSoundEngine.h"

DESCRIBE(CExplosionGrenade, CExplosion)
END

void CExplosionGrenade::PlaySound() { CSoundEngine::PlaySound(ExplosionSounds::grenade, &GetObject()); }
