#pragma once
#include "platform/core/Enum.h"

// The trajectory of an enemy's projectile.
ENUM(EProjectileType, int32_t, Kinetic = 0, Balistic = 1, Mortar = 2, Sin = 3, KineticOnPath = 4, Base = 5)
