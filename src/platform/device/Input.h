// Touches and keys of the current frame.
#pragma once
#include "platform/device/Key.h"
#include "platform/device/Touch.h"
#include <string>
#include <string_view>

namespace Input {
float Axis(std::string_view name); // "Horizontal" or "Vertical": -1..1, from arrow keys and WASD
bool Pressed(Key key);             // true in the frame in which the key went down
bool AnyPressed();                 // a key, a touch or a mouse button
bool IsMouseHeld();                // its left button; also in the frame of a short click
// While held, the mouse pointer is hidden and no edge stops it. Afterwards, it returns to where the button was pressed.
void HoldMousePointer(bool held);
int TouchCount();
Touch GetTouch(int index);
Touch LatestOf(Touch touch); // after all events so far; a frame shows only one phase of each finger
MouseWheel GetWheel();

// Text entered in this frame, including pasted text. '\b' deletes a character, '\n' ends the input.
std::string_view Typed();
void ShowKeyboard(bool shown);
} // namespace Input
