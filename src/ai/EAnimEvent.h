#pragma once
#include "platform/core/Describe.h"

// What a clip tells the mind of its body.
ENUM(EAnimEvent, int32_t, None = 0, PlaySound1 = 1)
