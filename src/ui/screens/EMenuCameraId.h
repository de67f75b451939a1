#pragma once
#include "platform/core/Enum.h"

// Cameras of lit scenes in menus.
ENUM(EMenuCameraId, int32_t, None = 0, ChapterDiorama = 1, CharacterDiorama = 2, CrateOpening = 3, ItemDetail = 4)
