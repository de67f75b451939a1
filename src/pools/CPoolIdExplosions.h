#pragma once
#include "pools/CPoolIdOf.h"
#include "data/ids/EExplosionId.h"

// A blast's place in its pool.
class CPoolIdExplosions final : public CPoolIdOf<EExplosionId, &CPoolHolder::explosion> {
    DESCRIBED(CPoolIdExplosions)
};
