#pragma once
#include "platform/core/Enum.h"

// With what the coach was paid.
ENUM(ECoachSource, int32_t, HardCurrency = 0, Commercial = 1)
