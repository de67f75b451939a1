#pragma once
#include "platform/core/Enum.h"

// Position of a highlight effect: at the fighter's centre, or to its right.
ENUM(EHighlightPosition, int32_t, None = 0, Middle = 1, Right = 2)
