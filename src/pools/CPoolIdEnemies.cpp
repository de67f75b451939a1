/*
 * Describes poolId alone; customPoolSize is left out and starts at zero.
 */
#include "pools/CPoolIdEnemies.h"
#include "data/ids/EAiId.h"

DESCRIBE(CPoolIdEnemies, CPoolIdOf<EAiId, &CPoolHolder::enemies>)
    FIELDS(poolId)
END
