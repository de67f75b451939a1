#pragma once
#include "platform/core/Describe.h"

// Which way out a far border shows.
ENUM(ETilableUpperPartType, int32_t, None = 0, Standard = 1, ExtraRoomEntrance = 2, Boss = 3)
