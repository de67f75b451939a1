#pragma once
#include "platform/core/Enum.h"

// Who says who the player is.
ENUM(ELoginService, int32_t, DeviceId = 0, GooglePlay = 1, IOsGameCenter = 2)
