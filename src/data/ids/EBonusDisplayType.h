#pragma once
#include "platform/core/Enum.h"

// How a skill's bonus is displayed.
ENUM(EBonusDisplayType, int32_t, None = 0, HP = 1, Percent = 2)
