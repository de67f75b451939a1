#pragma once
#include "platform/core/Enum.h"

// Offers for an ad that not everybody gets each time.
ENUM(ESmartSegmentationItem, int32_t, None = 0, EndingScreenDoubleReward = 1, ReviveForVideo = 2, CoachSpawnChance = 3,
     LevelUpReshuffle = 4)
