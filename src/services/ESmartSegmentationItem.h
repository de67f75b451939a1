#pragma once
#include "platform/core/Enum.h"

// Ad offers that appear only with a certain probability.
ENUM(ESmartSegmentationItem, int32_t, None = 0, EndingScreenDoubleReward = 1, ReviveForVideo = 2, CoachSpawnChance = 3,
     LevelUpReshuffle = 4)
