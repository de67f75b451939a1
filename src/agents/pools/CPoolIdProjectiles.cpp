/*
 * Finds the projectiles pool through the current holder; without a holder the result is null.
 */
#include "agents/pools/CPoolIdProjectiles.h"
#include "agents/pools/CPoolHolder.h"

DESCRIBE(CPoolIdProjectiles, CPoolIdBase)
    FIELDS(poolId)
END

CPoolControllerBase* CPoolIdProjectiles::GetPoolController() const {
    CPoolHolder* holder = CPoolHolder::Current();
    return holder ? &holder->projectiles : nullptr;
}
