#pragma once
#include "platform/core/Enum.h"
#include "platform/maths/Maths.h"

ENUM(TouchPhase, int32_t, Began, Moved, Still, Ended, Cancelled)
constexpr bool IsOver(TouchPhase phase) { return phase == TouchPhase::Ended || phase == TouchPhase::Cancelled; }

// A touch in the current frame.
struct Touch {
    int finger = 0;
    Vec2 position; // pixels of Screen::Current(), y from the bottom
    TouchPhase phase = TouchPhase::Began;
};

// Movement of the mouse wheel in the current frame.
struct MouseWheel {
    Vec2 position;
    float notches = 0; // positive scrolls down
};
