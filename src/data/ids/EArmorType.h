#pragma once
#include "platform/core/Enum.h"

// Where a piece of armour is worn.
ENUM(EArmorType, int32_t, None = 0, Torso = 1, Legs = 2, Boots = 3)
