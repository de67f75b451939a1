#pragma once
#include "platform/core/Enum.h"

// Encounters that a game mode forces: air drop and prepper into its first room, the coach beside each wanderer; bits.
ENUM(EEncounterSpawnMod, int32_t, None = 0, CoachAlways = 1, AirdropAlways = 2, DeadPrepperAlways = 4, All = -1)
