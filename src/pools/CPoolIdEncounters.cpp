/*
 * Describes the inherited poolId, the authored field of encounter pool ids.
 */
#include "pools/CPoolIdEncounters.h"

DESCRIBE(CPoolIdEncounters, CPoolIdOf<ERoomEncounterId, &CPoolHolder::encounters>)
    FIELDS(poolId)
END
