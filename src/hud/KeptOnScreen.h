#pragma once
#include "platform/device/Screen.h"
#include "platform/maths/Maths.h"
#include <algorithm>

// What follows the hero stays whole while he runs along a wall: its middle, for something so many of 1080 units wide.
inline float KeptOnScreen(float middle, float width) {
    float screen = static_cast<float>(Screen::Now().width), half = screen * width / 1080 / 2;
    return std::clamp(middle, half, screen - half);
}
