#pragma once
#include "platform/core/Enum.h"

// The styles of floating damage numbers.
ENUM(EFloatingTextPart, int32_t, None = 0, Normal = 1, Critical = 2, OneShootOneKill = 3, PlayerHit = 4, Poison = 5,
     Blaze = 6, Bolt = 7)
