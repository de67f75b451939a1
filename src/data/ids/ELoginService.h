#pragma once
#include "platform/core/Enum.h"

// The service that identifies the player.
ENUM(ELoginService, int32_t, DeviceId = 0, GooglePlay = 1, IOsGameCenter = 2)
