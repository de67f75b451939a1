/*
 * Finds the enemies pool through the current holder; without a holder the result is null.
 */
#include "agents/pools/CPoolIdEnemies.h"
#include "agents/pools/CPoolHolder.h"

DESCRIBE(CPoolIdEnemies, CPoolIdBase)
    FIELDS(poolId)
END

CPoolControllerBase* CPoolIdEnemies::GetPoolController() const {
    CPoolHolder* holder = CPoolHolder::Current();
    return holder ? &holder->enemies : nullptr;
}
