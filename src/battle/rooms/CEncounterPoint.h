/*
 * Declares a component that adds no state or behaviour to its base.
 */
#pragma once
#include "engine/CExtendedBehaviour.h"

class CEncounterPoint : public CExtendedBehaviour {
    DESCRIBED(CEncounterPoint)
};
