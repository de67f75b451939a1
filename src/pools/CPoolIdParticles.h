#pragma once
#include "data/ids/EParticleId.h"
#include "pools/CPoolIdOf.h"

// An effect's place in its pool.
class CPoolIdParticles final : public CPoolIdOf<EParticleId, &CPoolHolder::particles> {
    DESCRIBED(CPoolIdParticles)
};
