#pragma once
#include "platform/core/Enum.h"

// The equipment slots of a hero.
ENUM(EEquipmentSlotId, int32_t, None = 0, Gun = 1, Torso = 2, Legs = 3, Boots = 4, Belt1 = 5, Belt2 = 6, Minion1 = 7,
     Minion2 = 8, SuperItem = 9)
