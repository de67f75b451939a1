#pragma once
#include "data/ids/ERoomEncounterId.h"
#include "pools/CPoolIdOf.h"

// Pool id of an encounter.
class CPoolIdEncounters final : public CPoolIdOf<ERoomEncounterId, &CPoolHolder::encounters> {
    DESCRIBED(CPoolIdEncounters)
};
