#pragma once
#include "platform/core/Enum.h"

// How a player is banned.
ENUM(EBanType, uint8_t, None = 0, Permanent = 1)
