#pragma once
#include "platform/maths/Maths.h"
#include <span>

struct AtlasSlot {
    int atlas = 0;
    int x = 0, y = 0; // of the image's lower left corner
};

// Distributes images over square atlases, in rows, the highest images first. `gap` pixels stay free around each.
std::vector<AtlasSlot> PackRows(std::span<const Size> images, int side, int gap);
