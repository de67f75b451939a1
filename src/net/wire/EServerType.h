#pragma once
#include "platform/core/Enum.h"

// The group of game servers that a build uses.
ENUM(EServerType, uint8_t, None = 0, Master = 1, Develop = 2)
