#pragma once
#include "platform/core/Enum.h"

// How the bonus of a skill is written.
ENUM(EBonusDisplayType, int32_t, None = 0, HP = 1, Percent = 2)
