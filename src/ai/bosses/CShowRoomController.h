#pragma once
#include "engine/CExtendedBehaviour.h"

// Marks a room that only displays things.
class CShowRoomController final : public CExtendedBehaviour {
    DESCRIBED(CShowRoomController)
};
