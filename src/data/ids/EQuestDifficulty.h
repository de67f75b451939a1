/*
 * The difficulties of a quest, with None as the zero value.
 */
#pragma once
#include "platform/core/Enum.h"

ENUM(EQuestDifficulty, int32_t, None = 0, Normal = 1, Hard = 2)
