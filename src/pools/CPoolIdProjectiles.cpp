/*
 * Describes the inherited poolId, the authored field of projectile pool ids.
 */
#include "pools/CPoolIdProjectiles.h"

DESCRIBE(CPoolIdProjectiles, CPoolIdOf<EProjectileId, &CPoolHolder::projectiles>)
    FIELDS(poolId)
END
