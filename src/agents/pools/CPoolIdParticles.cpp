/*
 * Finds the particles pool through the current holder; without a holder the result is null.
 */
#include "agents/pools/CPoolIdParticles.h"
#include "agents/pools/CPoolHolder.h"

DESCRIBE(CPoolIdParticles, CPoolIdBase)
    FIELDS(poolId)
END

CPoolControllerBase* CPoolIdParticles::GetPoolController() const {
    CPoolHolder* holder = CPoolHolder::Current();
    return holder ? &holder->particles : nullptr;
}
