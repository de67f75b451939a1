#pragma once
#include "platform/core/Enum.h"

// The offer for players who may leave.
ENUM(EChurnPredictionState, int32_t, None = 0, NotUsed = 1, Active = 2, Used = 3)
