#pragma once
#include "platform/core/Enum.h"

// The menus of the demonstration "gallery".
ENUM(EGalleryMenu, int32_t, Hunt, Armoury, Chapel, Relics, Leave, Toll, Alms, Treasury)
