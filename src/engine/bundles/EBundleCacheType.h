#pragma once
#include "platform/core/Enum.h"

// Where the bundle manager caches an asset.
ENUM(EBundleCacheType, int32_t, None = 0, TemporaryCache = 1, Persistent = 2)
