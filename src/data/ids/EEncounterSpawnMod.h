#pragma once
#include "platform/core/Enum.h"

// Encounters that a game mode forces into every room; bits.
ENUM(EEncounterSpawnMod, int32_t, None = 0, CoachAlways = 1, AirdropAlways = 2, DeadPrepperAlways = 4, All = -1)
