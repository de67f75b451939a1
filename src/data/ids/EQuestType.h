#pragma once
#include "platform/core/Enum.h"

// The period of a quest. The last three are the main quests, which count the others of their period.
ENUM(EQuestType, int32_t, None = 0, Daily = 1, Weekly = 2, Monthly = 3, DailyAlwaysIncluded = 4,
     WeeklyAlwaysIncluded = 5, MonthlyAlwaysIncluded = 6)
