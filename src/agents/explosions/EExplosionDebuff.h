#pragma once
#include "platform/core/Enum.h"

// What an explosion does to enemies besides its damage.
ENUM(EExplosionDebuff, int32_t, None = 0, Freeze = 1, Blaze = 2, Bolt = 3, GrenadeOnlyBomerang = 4)
