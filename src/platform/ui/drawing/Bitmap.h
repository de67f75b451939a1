#pragma once
#include "platform/maths/Maths.h"
#include <string_view>
#include <vector>

// A picture that the content build draws, 4 bytes a pixel, the lowest row first.
struct Bitmap {
    Bitmap() = default;
    Bitmap(int width, int height) : width(width), height(height), pixels(static_cast<size_t>(width * height) * 4) {}

    // Lays a colour over a pixel. The first one also colours what stays transparent, so that edges keep their hue.
    void BlendPixel(int x, int y, const Color& color, float cover);

    int width = 0, height = 0;
    std::vector<uint8_t> pixels;
    Vec4 border; // what does not stretch: left, bottom, right, top
};

// From the palette, or "#RRGGBB"; white if unknown.
Color NamedColor(std::string_view name);
