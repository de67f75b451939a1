#pragma once
#include "platform/scene/Routine.h"

namespace TexturePreload {
// Uploads all textures of the open scenes to the graphics card, including those of inactive pages, one per frame.
// Without this, each page would stutter when it is opened for the first time.
Routine UploadAll();
} // namespace TexturePreload
