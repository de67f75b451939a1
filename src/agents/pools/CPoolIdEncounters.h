#pragma once
#include "agents/pools/CPoolIdOf.h"
#include "battle/encounters/ERoomEncounterId.h"

// An encounter's place in its pool.
class CPoolIdEncounters final : public CPoolIdOf<ERoomEncounterId, &CPoolHolder::encounters> {
    DESCRIBED(CPoolIdEncounters)
};
