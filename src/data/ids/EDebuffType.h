#pragma once
#include "platform/core/Enum.h"

// Effects that cause further damage after a hit.
ENUM(EDebuffType, int32_t, None = 0, Blaze = 1, Poison = 2)
