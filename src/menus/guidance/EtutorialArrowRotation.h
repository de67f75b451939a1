#pragma once
#include "platform/core/Enum.h"

// From which side the arrow of a lesson points.
ENUM(EtutorialArrowRotation, int32_t, None = 0, Up = 1, Right = 2, Down = 3, Left = 4)
