#pragma once
#include "platform/core/Enum.h"

// How much of the picture this phone can afford.
ENUM(EQuality, int32_t, None = 0, Low = 1, Medium = 2, High = 3, Ultra = 4)
