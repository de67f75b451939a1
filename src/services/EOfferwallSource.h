#pragma once
#include "platform/core/Enum.h"

// Where the offerwall was opened.
ENUM(EOfferwallSource, int32_t, None = 0, Shop = 1, Popup = 2)
