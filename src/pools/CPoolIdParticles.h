#pragma once
#include "data/ids/EParticleId.h"
#include "pools/CPoolIdOf.h"

// Pool id of an effect.
class CPoolIdParticles final : public CPoolIdOf<EParticleId, &CPoolHolder::particles> {
    DESCRIBED(CPoolIdParticles)
};
