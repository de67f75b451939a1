/*
 * Names two kinds of custom room data with fixed numbers.
 */
#pragma once
#include "platform/core/Enum.h"

ENUM(ECustomRoomDataType, int32_t, None = 0, MiddleSquare = 1)
