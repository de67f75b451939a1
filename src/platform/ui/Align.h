#pragma once
#include "platform/core/Enum.h"

// Position of something inside a larger rectangle.
ENUM(Align, uint8_t, TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight)

// 0: left or bottom, 0.5: centre, 1: right or top
constexpr float AlignmentX(Align align) { return static_cast<float>(static_cast<int>(align) % 3) / 2; }
constexpr float AlignmentY(Align align) { return 1 - static_cast<float>(static_cast<int>(align) / 3) / 2; }
