#pragma once
#include "platform/maths/Maths.h"
#include <SDL.h>

// The mouse pointer while the left button is down. While it is held (see Input::HoldMousePointer), it is hidden. When
// it reaches the edge of the window or the screen, it is set back to the middle, so that the hand can go on.
namespace MousePointer {
void OnPress(const SDL_MouseButtonEvent& event);
void OnRelease();
Vec2 Follow(const SDL_MouseMotionEvent& event); // returns its position as if the window had no edges
void SetBack();                                 // called once per frame
} // namespace MousePointer
