#pragma once
#include "platform/core/Enum.h"

// Stats that the coach can improve.
ENUM(ECoachRewardType, int32_t, None = 0, MaxHp = 1, Damage = 2, AttackSpeed = 3)
