#pragma once
#include "agents/pools/CPoolIdOf.h"
#include "agents/pools/EPoolOthers.h"

// Anything else's place in its pool.
class CPoolIdOthers final : public CPoolIdOf<EPoolOthers, &CPoolHolder::others> {
    DESCRIBED(CPoolIdOthers)
};
