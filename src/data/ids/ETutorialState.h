#pragma once
#include "platform/core/Enum.h"

// How far a new player has come. Not in the order of the numbers: FirstIntroCompleted comes right after None.
ENUM(ETutorialState, int32_t, None = 0, IngamePhaseCompleted = 1, MenuChestPhaseCompleted = 2,
     MenuEquipPhaseCompleted = 3, MenuSkillPhaseCompleted = 4, MenuPerkPhaseCompleted = 5, FirstIntroCompleted = 6)
