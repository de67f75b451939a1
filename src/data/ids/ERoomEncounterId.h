/*
 * What a room can hold besides its type; zero means no encounter.
 */
#pragma once
#include "platform/core/Enum.h"

ENUM(ERoomEncounterId, int32_t, None = 0, Wanderer = 1, Coach = 2, LuckyWheel = 3, AirDrop = 4, DeadPrepper = 5)
