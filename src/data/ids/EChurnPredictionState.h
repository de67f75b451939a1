#pragma once
#include "platform/core/Enum.h"

// State of the help for players who will probably quit.
ENUM(EChurnPredictionState, int32_t, None = 0, NotUsed = 1, Active = 2, Used = 3)
