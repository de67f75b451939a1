#pragma once
#include "platform/core/Enum.h"

// When a quest runs out. The last three hold the quest that counts the others of its time.
ENUM(EQuestType, int32_t, None = 0, Daily = 1, Weekly = 2, Monthly = 3, DailyAlwaysIncluded = 4,
     WeeklyAlwaysIncluded = 5, MonthlyAlwaysIncluded = 6)
