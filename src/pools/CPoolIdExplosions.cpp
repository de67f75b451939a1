/*
 * Describes the inherited poolId, the authored field of explosion pool ids.
 */
#include "pools/CPoolIdExplosions.h"

DESCRIBE(CPoolIdExplosions, CPoolIdOf<EExplosionId, &CPoolHolder::explosion>)
    FIELDS(poolId)
END
