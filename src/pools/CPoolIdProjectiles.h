#pragma once
#include "data/ids/EProjectileId.h"
#include "pools/CPoolIdOf.h"

// A shot's place in its pool.
class CPoolIdProjectiles final : public CPoolIdOf<EProjectileId, &CPoolHolder::projectiles> {
    DESCRIBED(CPoolIdProjectiles)
};
