#pragma once
#include "platform/core/Enum.h"

// The kinds of bars over heads.
ENUM(EHealthBar, int32_t, None = 0, Friendly = 1, Hostile = 2, Player = 3)
