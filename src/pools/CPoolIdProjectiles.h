#pragma once
#include "data/ids/EProjectileId.h"
#include "pools/CPoolIdOf.h"

// Pool id of a projectile.
class CPoolIdProjectiles final : public CPoolIdOf<EProjectileId, &CPoolHolder::projectiles> {
    DESCRIBED(CPoolIdProjectiles)
};
