// What fingers, keys and buttons did since the last frame, on its way to Input.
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
void Forget(); // as if nothing had ever been touched
void Sample(); // a new frame: Input now tells what came until here
} // namespace InputEvents
