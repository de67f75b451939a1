#pragma once
#include "platform/core/Enum.h"

// The frames around avatars.
ENUM(EAvatarFrame, int32_t, None = 0, DefaultFrame1 = 1, DefaultFrame2 = 2, DefaultFrame3 = 3, DefaultFrame4 = 4,
     PremiumFrame1 = 1001)
