/*
 * Finds the encounters pool through the current holder; without a holder the result is null.
 */
#include "agents/pools/CPoolIdEncounters.h"
#include "agents/pools/CPoolHolder.h"

DESCRIBE(CPoolIdEncounters, CPoolIdBase)
    FIELDS(poolId)
END

CPoolControllerBase* CPoolIdEncounters::GetPoolController() const {
    CPoolHolder* holder = CPoolHolder::Current();
    return holder ? &holder->encounters : nullptr;
}
