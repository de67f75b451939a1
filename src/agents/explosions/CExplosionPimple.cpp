/*
 * Describes the boil's burst, a silent CExplosion with unchanged damage steps.
 */
#include "agents/explosions/CExplosionPimple.h"

DESCRIBE(CExplosionPimple, CExplosion)
END
