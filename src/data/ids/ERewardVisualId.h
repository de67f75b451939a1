#pragma once
#include "platform/core/Enum.h"

// How a reward is shown.
ENUM(ERewardVisualId, int32_t, None = 0, CurrencyGain = 1, LootCrateSmall = 2, LootCrateMedium = 3, LootCrateBig = 4,
     SupplyCrateSmall = 6, SupplyCrateMedium = 7, SupplyCrateBig = 8, EnergyGain = 9, FreeCrate = 10, CrateForAd = 11,
     ChurchCrate = 12, VaticanCrate = 13, AngelCrate = 14, WeaponCrateSmall = 15, WeaponCrateMedium = 16)
