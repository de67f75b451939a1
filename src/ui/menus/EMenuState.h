/*
 * Tells a menu at rest, open or closed, from one in transition.
 */
#pragma once
#include "platform/core/Enum.h"

ENUM(EMenuState, int32_t, Closed, Opened, Opening, Closing)
