// Scripted fingers and keys. The window's own ones take the same way: what is said here is seen in the next frame.
#pragma once
#include "platform/device/Key.h"
#include "platform/maths/Maths.h"
#include <string>
#include <string_view>

namespace SimulatedInput {
void Down(int finger, Vec2 position);
void Move(int finger, Vec2 position);
void Up(int finger);
void Cancel(int finger);
void TurnWheel(Vec2 position, float notches); // of the mouse, towards the hand
void Press(Key key);                          // down and up
void Hold(Key key, bool held);
void Type(std::string_view text);
void LiftAll(); // forgets every finger and key, and the script

// A script has a line for each gesture: when it begins, and what is done. Times are seconds, places fractions of the
// screen, 0 0 at the lower left. `#` begins a comment.
//     1.5 touch 0.5 0.2               a tap
//     2.0 touch 0.5 0.2 0.5 0.6 0.8   from there to there in 0.8 seconds
//     3.0 key Escape
// False: a wrong line, which `why` names.
bool Play(std::string_view script, std::string* why = nullptr);
void Advance(float seconds); // at the beginning of a frame
} // namespace SimulatedInput
