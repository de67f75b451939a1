#pragma once
#include "data/ids/EArenaEvent.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/scene/RangedInt.h"

// All spawn points below it belong together: one of the fights that a room has to offer.
class CEnemySpawnCollection final : public CExtendedBehaviour {
    DESCRIBED(CEnemySpawnCollection)

public:
    EArenaEvent arenaEvent = EArenaEvent::Standard; // as a mask
    RangedInt roundsRange;
};
