#pragma once
#include "platform/core/Enum.h"

// How an enemy's shot flies.
ENUM(EProjectileType, int32_t, Kinetic = 0, Balistic = 1, Mortar = 2, Sin = 3, KineticOnPath = 4, Base = 5)
