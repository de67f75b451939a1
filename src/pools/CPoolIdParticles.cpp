/*
 * Describes the inherited poolId, the authored field of particle pool ids.
 */
#include "pools/CPoolIdParticles.h"

DESCRIBE(CPoolIdParticles, CPoolIdOf<EParticleId, &CPoolHolder::particles>)
    FIELDS(poolId)
END
