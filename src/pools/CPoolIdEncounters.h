#pragma once
#include "data/ids/ERoomEncounterId.h"
#include "pools/CPoolIdOf.h"

// An encounter's place in its pool.
class CPoolIdEncounters final : public CPoolIdOf<ERoomEncounterId, &CPoolHolder::encounters> {
    DESCRIBED(CPoolIdEncounters)
};
