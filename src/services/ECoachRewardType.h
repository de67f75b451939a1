#pragma once
#include "platform/core/Enum.h"

// What the coach trains.
ENUM(ECoachRewardType, int32_t, None = 0, MaxHp = 1, Damage = 2, AttackSpeed = 3)
