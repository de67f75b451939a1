#pragma once
#include "platform/core/Enum.h"

// The rewards for watching ads.
ENUM(EAdType, int32_t, None = 0, RewardedCrate = 1, FreeEnergy = 2, LuckyWheel = 3, ItemUpgrade = 4)
