#pragma once
#include "platform/core/Enum.h"

// The tips of the loading screen.
ENUM(EIngameTipId, int32_t, None = 0, Tip1Power = 1, Tip2DoubleTap = 2, Tip3Rarities = 3, HolyWater = 4,
     PerksAndSkills = 5, PlayerInfo = 6)
