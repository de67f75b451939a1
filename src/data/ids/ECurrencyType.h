#pragma once
#include "platform/core/Enum.h"

// What a player can earn and spend.
ENUM(ECurrencyType, int32_t, None = 0, Gold = 1, Silver = 2, Energy = 3, HolyWater = 4, WheelSpins = 5)
