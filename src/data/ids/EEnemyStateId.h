#pragma once
#include "platform/core/Enum.h"

// The slots for an AI character's states. Authors assign a behaviour to each slot.
ENUM(EEnemyStateId, int32_t, None = 0, ChasePlayer = 1, RootMotionAttack = 2, Idle = 3, BlindMove = 4, RangedAttack = 5,
     Move = 6, SpecialAttack = 7)
