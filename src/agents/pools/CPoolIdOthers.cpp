/*
 * Finds the pool of other objects through the current holder; without one the result is null.
 */
#include "agents/pools/CPoolIdOthers.h"
#include "agents/pools/CPoolHolder.h"

DESCRIBE(CPoolIdOthers, CPoolIdBase)
    FIELDS(poolId)
END

CPoolControllerBase* CPoolIdOthers::GetPoolController() const {
    CPoolHolder* holder = CPoolHolder::Current();
    return holder ? &holder->others : nullptr;
}
