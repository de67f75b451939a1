#pragma once
#include "platform/core/Enum.h"

// The avatars of players.
ENUM(EAvatar, int32_t, None = 0, DefaultAvatar1 = 1, DefaultAvatar2 = 2, DefaultAvatar3 = 3, DefaultAvatar4 = 4,
     PremiumAvatar1 = 1001)
