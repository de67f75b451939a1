#pragma once
#include "pools/CPoolIdOf.h"
#include "data/ids/EProjectileId.h"

// A shot's place in its pool.
class CPoolIdProjectiles final : public CPoolIdOf<EProjectileId, &CPoolHolder::projectiles> {
    DESCRIBED(CPoolIdProjectiles)
};
