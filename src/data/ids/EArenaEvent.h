#pragma once
#include "data/ids/Flags.h"
#include "platform/core/Enum.h"

// The types of runs; flags, so that rooms and spawns can allow several.
ENUM(EArenaEvent, int32_t, None = 0, Standard = 1, ShortJourney = 2, SuddenDeath = 4, Training = 8, TimeLimited = 16,
     DontChooseMe = 1024)

// Those of the arena.
constexpr EArenaEvent arenaEvents =
    Union(EArenaEvent::ShortJourney, EArenaEvent::SuddenDeath, EArenaEvent::TimeLimited);
