#pragma once
#include "platform/core/Enum.h"

// The store of a purchase with real money.
ENUM(EStoreId, int32_t, DeviceId = 0, GooglePlayStore = 1, iTunes = 2)
