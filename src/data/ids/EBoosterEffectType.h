#pragma once
#include "platform/core/Enum.h"

// The type of income that a booster raises.
ENUM(EBoosterEffectType, int32_t, None = 0, SoftCurrencyBonus = 1, XpBonus = 2, ScrapBonus = 3)
