#pragma once
#include "platform/scene/Routine.h"

namespace TexturePreload {
// Uploads the images of all pages and menus to the graphics card, one atlas per frame. Without this, each page would
// stutter when it is opened for the first time.
Routine UploadAll();
} // namespace TexturePreload
