#pragma once
#include "platform/core/Enum.h"

// The slots of a fighter's mind; which behaviour sits in a slot is authored.
ENUM(EEnemyStateId, int32_t, None = 0, ChasePlayer = 1, RootMotionAttack = 2, Idle = 3, BlindMove = 4, RangedAttack = 5,
     Move = 6, SpecialAttack = 7)
