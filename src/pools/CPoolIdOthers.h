#pragma once
#include "pools/CPoolIdOf.h"
#include "pools/EPoolOthers.h"

// Anything else's place in its pool.
class CPoolIdOthers final : public CPoolIdOf<EPoolOthers, &CPoolHolder::others> {
    DESCRIBED(CPoolIdOthers)
};
