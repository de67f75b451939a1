#pragma once
#include "platform/core/Enum.h"

// The icon of a shot in the magazine's display.
ENUM(EWeaponShellIcon, int32_t, None = 0, Bullet = 1, Rocket = 2, Electro = 3)
