/*
 * Plays two sounds for one explosion, the grenade's bang and the corpse sound on top of it.
 */
#include "agents/explosions/CExplosionZombie.h"
#include "agents/explosions/ExplosionSounds.h"
#include "services/CSoundEngine.h"

DESCRIBE(CExplosionZombie, CExplosion)
END

void CExplosionZombie::PlaySound() {
    CSoundEngine::PlaySound(ExplosionSounds::grenade, &GetObject());
    CSoundEngine::PlaySound(ExplosionSounds::corpse, &GetObject());
}
