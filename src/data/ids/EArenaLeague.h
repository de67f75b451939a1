#pragma once
#include "platform/core/Enum.h"

// The leagues of the arena.
ENUM(EArenaLeague, uint8_t, None = 0, League1 = 1, League2 = 2, League3 = 3, League4 = 4)
