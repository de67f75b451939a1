#pragma once
#include "platform/scene/Routine.h"

namespace TexturePreload {
// Hands the graphics card all pictures that stand in the open scenes, also on pages that hide: one a frame, behind a
// loading screen. Else each page would stop for its own when it first opens.
Routine UploadAll();
} // namespace TexturePreload
