/*
 * Describes the chain hit, a silent CExplosion without extra fields.
 */
#include "agents/explosions/CExplosionChain.h"

DESCRIBE(CExplosionChain, CExplosion)
END
