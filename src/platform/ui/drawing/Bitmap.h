#pragma once
#include "platform/maths/Maths.h"
#include <string_view>
#include <vector>

// Image drawn by the content build: 4 bytes per pixel, lowest row first.
struct Bitmap {
    Bitmap() = default;
    Bitmap(int width, int height) : width(width), height(height), pixels(static_cast<size_t>(width * height) * 4) {}

    // Blends a colour over a pixel. Even at zero coverage it sets the colour of a transparent pixel, so that edges keep
    // their hue when filtered.
    void BlendPixel(int x, int y, const Color& color, float cover);

    int width = 0, height = 0;
    std::vector<uint8_t> pixels;
    Vec4 border; // parts that don't stretch: left, bottom, right, top
};

// From the palette, or "#RRGGBB"; white if unknown.
Color NamedColor(std::string_view name);
