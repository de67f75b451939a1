#pragma once
#include "platform/core/Describe.h"

// The kind of exit at the far end of a room.
ENUM(ETilableUpperPartType, int32_t, None = 0, Standard = 1, ExtraRoomEntrance = 2, Boss = 3)
