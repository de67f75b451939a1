#include "pools/CPoolIdEnemies.h"

DESCRIBE(CPoolIdEnemies, CPoolIdOf<EAiId, &CPoolHolder::enemies>)
    FIELDS(poolId)
END
