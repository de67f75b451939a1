#pragma once
#include "platform/core/Describe.h"

// Events that animation clips send to the current state.
ENUM(EAnimEvent, int32_t, None = 0, PlaySound1 = 1)
