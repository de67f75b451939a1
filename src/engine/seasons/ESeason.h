/*
 * Numbers the seasons; None means that no season is active.
 */
#pragma once
#include "platform/core/Enum.h"

ENUM(ESeason, int32_t, None = 0, Christmas = 1)
