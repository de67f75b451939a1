#pragma once
#include "pools/CPoolIdOf.h"
#include "data/ids/ERoomEncounterId.h"

// An encounter's place in its pool.
class CPoolIdEncounters final : public CPoolIdOf<ERoomEncounterId, &CPoolHolder::encounters> {
    DESCRIBED(CPoolIdEncounters)
};
