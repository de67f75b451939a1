#pragma once
#include "pools/CPoolIdOf.h"
#include "pools/EPoolOthers.h"

// Pool id of any other object.
class CPoolIdOthers final : public CPoolIdOf<EPoolOthers, &CPoolHolder::others> {
    DESCRIBED(CPoolIdOthers)
};
