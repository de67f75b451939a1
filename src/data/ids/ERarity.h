#pragma once
#include "platform/core/Enum.h"

// The rarities of items; flags, so that a drop can allow several.
ENUM(ERarity, int32_t, None = 0, Common = 1, Uncommon = 2, Rare = 4, Epic = 8, Legendary = 16, Mythic = 32,
     Transcendent = 64, All = 127)
