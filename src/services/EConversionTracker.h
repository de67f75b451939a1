#pragma once
#include "platform/core/Enum.h"

// Milestones that are reported to advertising partners.
ENUM(EConversionTracker, int32_t, None = 0, TutorialGameFinish = 1, PlayerLevel2 = 2, PlayerLevel4 = 3,
     PlayerLevel10 = 4, PlayerLevel20 = 5)
