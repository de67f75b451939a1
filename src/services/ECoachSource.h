#pragma once
#include "platform/core/Enum.h"

// How the player paid the coach.
ENUM(ECoachSource, int32_t, HardCurrency = 0, Commercial = 1)
