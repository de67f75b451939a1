#pragma once
#include "platform/core/Enum.h"

// How a booster is paid for.
ENUM(EBoosterClaimType, int32_t, None = 0, Standard = 1, Free = 2, ForHardCurrency = 3, ForAd = 4)
