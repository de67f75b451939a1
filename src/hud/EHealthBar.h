#pragma once
#include "platform/core/Enum.h"

// Types of health bars.
ENUM(EHealthBar, int32_t, None = 0, Friendly = 1, Hostile = 2, Player = 3)
