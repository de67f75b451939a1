#pragma once
#include "data/ids/EArenaEvent.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/scene/RangedInt.h"

// Parent of the spawn points of one fight. A room has several such fights to choose from.
class CEnemySpawnCollection final : public CExtendedBehaviour {
    DESCRIBED(CEnemySpawnCollection)

public:
    EArenaEvent arenaEvent = EArenaEvent::Standard; // bit mask
    RangedInt roundsRange;
};
