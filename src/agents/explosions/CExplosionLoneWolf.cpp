/*
 * Describes the wolf's impact, which deals no damage and shakes no camera.
 */
#include "agents/explosions/CExplosionLoneWolf.h"

DESCRIBE(CExplosionLoneWolf, CExplosion)
END
