#pragma once
#include "platform/core/Enum.h"

// The graphics quality.
ENUM(EQuality, int32_t, None = 0, Low = 1, Medium = 2, High = 3, Ultra = 4)
