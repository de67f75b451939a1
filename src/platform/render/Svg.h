#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

// A vector picture as pixels: 4 bytes each, the lowest row first. Empty for what is none.
std::vector<uint8_t> DrawSvg(std::string_view text, int width, int height);
