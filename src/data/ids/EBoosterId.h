#pragma once
#include "platform/core/Enum.h"

// Boosters that raise an income for a while.
ENUM(EBoosterId, int32_t, None = 0, SilverCoinsSmall = 1, SilverCoinsNormal = 2, SilverCoinsBig = 3, XpSmall = 4,
     XpNormal = 5, XpBig = 6, ScrapSmall = 7, ScrapNormal = 8, ScrapBig = 9)
