#pragma once
#include "platform/ui/drawing/Bitmap.h"
#include <optional>
#include <span>
#include <string_view>

// Everything flat that the interface is built from: sheets, plates, buttons, bars, cells. Corners are cut at 45
// degrees, and a nine-sliced shape stretches to any size. Colours are in the picture; white shapes take the element's.
namespace Shapes {
struct Shape {
    std::string_view name;
    float cut = 0;
    std::string_view face;
    float opacity = 1;
    struct Band {
        float width = 0;
        std::string_view color;
        float inset = 0; // from the rim's inner edge
    };
    Band rim = {};
    Band line = {};
    Band lip = {};              // below the face
    float lift = 0;             // how far the upper edge goes towards chalk
    float size = 0;             // 0: stretches; else as wide and high as this
    std::string_view glow = {}; // a soft light from below
    float foot = -1;            // the cut of the lower corners, when they differ
};
std::span<const Shape> All();
const Shape* Find(std::string_view name);
Bitmap Draw(const Shape& shape);
} // namespace Shapes
