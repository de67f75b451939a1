#pragma once
#include "data/ids/EExplosionId.h"
#include "pools/CPoolIdOf.h"

// Pool id of an explosion.
class CPoolIdExplosions final : public CPoolIdOf<EExplosionId, &CPoolHolder::explosion> {
    DESCRIBED(CPoolIdExplosions)
};
