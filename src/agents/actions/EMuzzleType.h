#pragma once
#include "platform/core/Enum.h"

// The flash at a weapon's muzzle.
ENUM(EMuzzleType, int32_t, Standard = 0, Big = 1)
