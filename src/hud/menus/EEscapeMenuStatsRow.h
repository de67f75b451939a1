/*
 * Gives each kind of stats row a fixed number, with None at zero.
 */
#pragma once
#include "platform/core/Enum.h"

ENUM(EEscapeMenuStatsRow, int32_t, None = 0, Damage = 1, MaxHp = 2, AttackSpeed = 3, CriticalStrike = 4, Dodge = 5,
     Dps = 6, ReloadTime = 7)
