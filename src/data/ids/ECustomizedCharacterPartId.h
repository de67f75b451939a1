#pragma once
#include "platform/core/Enum.h"

// The parts of a champion's model.
ENUM(ECustomizedCharacterPartId, int32_t, None = 0, Headgear = 1, Head = 2, Torso = 3, Legs = 4, BootLeft = 5,
     BootRight = 6)
