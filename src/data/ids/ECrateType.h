#pragma once
#include "platform/core/Enum.h"

// The crates in menus.
ENUM(ECrateType, int32_t, None = 0, LootSmall = 1, LootMedium = 2, LootBig = 3, SupplySmall = 4, SupplyMedium = 5,
     SupplyBig = 6, Free = 7, ForAd = 8, Church = 9, Vatican = 10, Angel = 11, WeaponSmall = 12, WeaponMedium = 13)
