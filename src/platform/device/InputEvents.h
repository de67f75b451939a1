// Collects input events until the next frame, which then shows them in Input.
#pragma once
#include "platform/device/Key.h"
#include "platform/device/Touch.h"
#include <string_view>

namespace InputEvents {
void AddTouch(int finger, TouchPhase phase, Vec2 position);
void AddKey(Key key, bool isDown);
void AddMouseButton(int button, bool isDown);
void AddWheel(Vec2 position, float notches);
void AddText(std::string_view text);
void Forget(); // resets everything
void Sample(); // called at the start of a frame: passes the collected events to Input
} // namespace InputEvents
