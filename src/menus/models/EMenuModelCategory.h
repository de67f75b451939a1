#pragma once
#include "platform/core/Enum.h"

// For what a model is wanted.
ENUM(EMenuModelCategory, int32_t, None = 0, Crate = 1, ItemDetail = 2, HeroRender = 3)
