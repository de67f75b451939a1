#pragma once
#include "platform/core/Enum.h"

// What the magazine shows for each shot.
ENUM(EWeaponShellIcon, int32_t, None = 0, Bullet = 1, Rocket = 2, Electro = 3)
