#pragma once
#include "platform/maths/Maths.h"
#include <SDL.h>

// The mouse pointer while the left button is down. While it is held (see Input::HoldMousePointer), it is hidden, and
// set back to the middle of the window before an edge stops it.
namespace MousePointer {
void OnPress(const SDL_MouseButtonEvent& event);
void OnRelease();
Vec2 Follow(const SDL_MouseMotionEvent& event); // returns its position as if the window had no edges
void SetBack();                                 // called in every frame
} // namespace MousePointer
