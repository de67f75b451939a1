#pragma once
#include "platform/core/Enum.h"

// Where an ability can be offered during a run; flags.
ENUM(EAbilityDropSource, int32_t, Nothing = 0, Wanderer = 1, LuckyWheelBoss = 2, LevelUp = 4, StartingAbility = 8,
     AirDrop = 16, DeadPrepper = 32, All = -1)
