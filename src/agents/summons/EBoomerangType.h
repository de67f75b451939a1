/*
 * Boomerang types, by which CBoomerang looks up its explosion.
 */
#pragma once
#include "platform/core/Enum.h"

ENUM(EBoomerangType, int32_t, None = 0, Boomerang = 1, BlazingBoomerang = 2, FreezingBoomerang = 3,
     ElectrifyingBoomerang = 4)
