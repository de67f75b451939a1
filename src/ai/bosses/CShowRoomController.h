#pragma once
#include "engine/CExtendedBehaviour.h"

// Marks a room in which things are only shown.
class CShowRoomController final : public CExtendedBehaviour {
    DESCRIBED(CShowRoomController)
};
