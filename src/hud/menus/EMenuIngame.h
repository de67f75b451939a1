#pragma once
#include "platform/core/Enum.h"

// The menus of a run.
ENUM(EMenuIngame, int32_t, None = 0, Escape = 1, EndingScreen = 2, LevelUp = 3, Gift = 4, LuckyWhell = 5, Revive = 6,
     Shop = 7, Coach = 8, AirDrop = 9, AirDropInfo = 10, ArenaEndingScreen = 11, DeadPrepper = 12)
