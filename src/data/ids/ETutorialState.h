#pragma once
#include "platform/core/Enum.h"

// The player's progress in the tutorial. The numbers aren't in order: FirstIntroCompleted follows None.
ENUM(ETutorialState, int32_t, None = 0, IngamePhaseCompleted = 1, MenuChestPhaseCompleted = 2,
     MenuEquipPhaseCompleted = 3, MenuSkillPhaseCompleted = 4, MenuPerkPhaseCompleted = 5, FirstIntroCompleted = 6)
