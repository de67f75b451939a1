#pragma once
#include "platform/core/Enum.h"
#include "platform/maths/Maths.h"

ENUM(TouchPhase, int32_t, Began, Moved, Still, Ended, Cancelled)

// A finger on the screen, as it is in this frame.
struct Touch {
    int finger = 0;
    Vec2 position; // pixels of Screen::Current(), y from the bottom
    TouchPhase phase = TouchPhase::Began;
};

// What the mouse's wheel did in this frame.
struct MouseWheel {
    Vec2 position;
    float notches = 0; // towards the hand: what lies below comes up
};
