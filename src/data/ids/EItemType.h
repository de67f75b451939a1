#pragma once
#include "platform/core/Enum.h"

// The types of items; flags, so that a crate can allow several.
ENUM(EItemType, int32_t, None = 0, Weapon = 1, Minion = 2, Attachment = 4, Armor = 8, SuperItem = 16, All = -1)
