/*
 * Finds the explosion pool through the current holder; without a holder the result is null.
 */
#include "agents/pools/CPoolIdExplosions.h"
#include "agents/pools/CPoolHolder.h"

DESCRIBE(CPoolIdExplosions, CPoolIdBase)
    FIELDS(poolId)
END

CPoolControllerBase* CPoolIdExplosions::GetPoolController() const {
    CPoolHolder* holder = CPoolHolder::Current();
    return holder ? &holder->explosion : nullptr;
}
