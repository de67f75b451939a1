#pragma once
#include "data/ids/EExplosionId.h"
#include "pools/CPoolIdOf.h"

// A blast's place in its pool.
class CPoolIdExplosions final : public CPoolIdOf<EExplosionId, &CPoolHolder::explosion> {
    DESCRIBED(CPoolIdExplosions)
};
