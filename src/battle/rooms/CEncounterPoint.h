#pragma once
#include "engine/CExtendedBehaviour.h"

// A place for an encounter.
class CEncounterPoint : public CExtendedBehaviour {
    DESCRIBED(CEncounterPoint)
};
