#pragma once
#include "pools/CPoolIdOf.h"
#include "data/ids/EParticleId.h"

// An effect's place in its pool.
class CPoolIdParticles final : public CPoolIdOf<EParticleId, &CPoolHolder::particles> {
    DESCRIBED(CPoolIdParticles)
};
