#pragma once
#include "platform/core/Enum.h"

// How a hero's weapon fires, and how its magazine is displayed.
ENUM(EPlayerWeaponType, int32_t, None = 0, Kinetic = 1, AutoRocket = 2, Chargeable = 3)
