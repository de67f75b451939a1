#pragma once
#include "platform/core/Enum.h"

// Encounters that a game mode guarantees: air drop and prepper in its first room, the coach next to each wanderer;
// flags.
ENUM(EEncounterSpawnMod, int32_t, None = 0, CoachAlways = 1, AirdropAlways = 2, DeadPrepperAlways = 4, All = -1)
