#pragma once
#include "platform/maths/Maths.h"
#include <span>

struct AtlasSlot {
    int atlas = 0;
    int x = 0, y = 0; // lower left corner of the image
};

// Distributes images over square atlases, in rows, the highest images first, with a gap of `gap` pixels around each.
std::vector<AtlasSlot> PackRows(std::span<const Size> images, int side, int gap);
