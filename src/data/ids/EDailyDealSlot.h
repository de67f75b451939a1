#pragma once
#include "platform/core/Enum.h"

// The slots of the shop's daily deals.
ENUM(EDailyDealSlot, int32_t, None = 0, Slot1 = 1, Slot2 = 2, Slot3 = 3, Slot4 = 4, Slot5 = 5, Slot6 = 6, Slot7 = 7)
