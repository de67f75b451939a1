#pragma once
#include "engine/CExtendedBehaviour.h"

// Where the hero enters a room, and where his companions stand.
class CLevelEntrance : public CExtendedBehaviour {
    DESCRIBED(CLevelEntrance)
};
