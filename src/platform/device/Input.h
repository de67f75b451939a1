// Fingers and keys as they are in this frame.
#pragma once
#include "platform/device/Key.h"
#include "platform/device/Touch.h"
#include <string>
#include <string_view>

namespace Input {
float Axis(std::string_view name); // "Horizontal", "Vertical": -1..1
bool Pressed(Key key);             // in this frame
bool AnyPressed();                 // a key, a finger or a button
int TouchCount();
Touch GetTouch(int index);
MouseWheel GetWheel();

// What was written in this frame, pasted text included; '\b' takes a character away, '\n' ends the writing.
std::string_view Typed();
void ShowKeyboard(bool shown);
} // namespace Input
