#pragma once
#include "platform/core/Enum.h"

// Which family of game servers a build talks to.
ENUM(EServerType, uint8_t, None = 0, Master = 1, Develop = 2)
