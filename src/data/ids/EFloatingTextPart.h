#pragma once
#include "platform/core/Enum.h"

// The looks of the numbers that float up from a hit.
ENUM(EFloatingTextPart, int32_t, None = 0, Normal = 1, Critical = 2, OneShootOneKill = 3, PlayerHit = 4, Poison = 5,
     Blaze = 6, Bolt = 7)
