/*
 * Describes the blade hit; it adds no fields and plays no sound.
 */
#include "agents/explosions/CExplosionBlades.h"

DESCRIBE(CExplosionBlades, CExplosion)
END
