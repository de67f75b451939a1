#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

// Rasterises an SVG image: 4 bytes per pixel, lowest row first. Empty if it is invalid.
std::vector<uint8_t> DrawSvg(std::string_view text, int width, int height);
