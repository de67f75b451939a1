#pragma once
#include "platform/core/Enum.h"

// The direction in which a tutorial arrow points.
ENUM(EtutorialArrowRotation, int32_t, None = 0, Up = 1, Right = 2, Down = 3, Left = 4)
