#pragma once
#include "platform/core/Enum.h"

// What is shown briefly above a fighter.
ENUM(EHighlightEffectId, int32_t, None = 0, LevelUp = 1, Dodge = 2, MaxHp = 3, Heal = 4, Scrap = 5, SecondChance = 6)
