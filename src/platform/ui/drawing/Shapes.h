#pragma once
#include "platform/ui/drawing/Bitmap.h"
#include <optional>
#include <span>
#include <string_view>

// Rectangular images of the interface: panels, buttons, bars, cells. Their corners are cut off at 45 degrees, and most
// stretch to any size by nine-slicing. Colours are part of the image; white shapes are tinted by their element.
namespace Shapes {
struct Shape {
    std::string_view name;
    float cut = 0;
    std::string_view face;
    float opacity = 1;
    struct Band {
        float width = 0;
        std::string_view color;
        float inset = 0; // distance from the inner edge of the rim
    };
    Band rim = {};
    Band line = {};
    Band lip = {};              // below the face, like the side of a raised button
    float lift = 0;             // brightness of the highlight at the upper edge, 0..1
    float size = 0;             // width and height; 0: stretches
    std::string_view glow = {}; // colour of a soft light from below
    float foot = -1;            // size of the cut at the lower corners; negative: like the upper ones
};
std::span<const Shape> All();
const Shape* Find(std::string_view name);
Bitmap Draw(const Shape& shape);
} // namespace Shapes
