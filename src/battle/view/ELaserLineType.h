/*
 * Three kinds of laser line; a zero-initialised value is None.
 */
#pragma once
#include "platform/core/Enum.h"

ENUM(ELaserLineType, int32_t, None = 0, Normal = 1, Blue = 2)
