#pragma once
#include "platform/core/Enum.h"

// Where a highlight effect stands: over the fighter's middle, or a step to his right.
ENUM(EHighlightPosition, int32_t, None = 0, Middle = 1, Right = 2)
