#pragma once
#include "platform/core/Enum.h"

// Where a model is shown.
ENUM(EMenuModelCategory, int32_t, None = 0, Crate = 1, ItemDetail = 2, HeroRender = 3)
