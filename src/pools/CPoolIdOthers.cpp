/*
 * Describes the inherited poolId, whose values come from EPoolOthers here.
 */
#include "pools/CPoolIdOthers.h"

DESCRIBE(CPoolIdOthers, CPoolIdOf<EPoolOthers, &CPoolHolder::others>)
    FIELDS(poolId)
END
