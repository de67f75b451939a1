#pragma once
#include "platform/core/Enum.h"

// Where the bundle manager remembers what it found.
ENUM(EBundleCacheType, int32_t, None = 0, TemporaryCache = 1, Persistent = 2)
