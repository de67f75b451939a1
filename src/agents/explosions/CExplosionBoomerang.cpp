/*
 * Describes the boomerang hit, which runs the CExplosion steps silently.
 */
#include "agents/explosions/CExplosionBoomerang.h"

DESCRIBE(CExplosionBoomerang, CExplosion)
END
