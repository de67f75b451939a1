#pragma once
#include "platform/core/Enum.h"

// The types of rooms in a run.
ENUM(ERoomType, int32_t, None = 0, Start = 1, Boss = 2, Fight = 3, WandererRoom = 4, TutorialFirstFightRoom = 5,
     Trap = 6, Extra = 7, ExtraEntrance = 8)
