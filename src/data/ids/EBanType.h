#pragma once
#include "platform/core/Enum.h"

// The type of a ban; None: temporary.
ENUM(EBanType, uint8_t, None = 0, Permanent = 1)
