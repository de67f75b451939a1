// Simulated touches and keys. Real window events use the same functions. The next frame shows them.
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
void TurnWheel(Vec2 position, float notches); // mouse wheel; positive scrolls down
void Press(Key key);                          // key down and up
void Hold(Key key, bool held);
void Type(std::string_view text);
void LiftAll(); // releases all fingers and keys, and ends the script

// Plays a script. Each line is a gesture: start time in seconds, then what to do. Positions are fractions of the
// screen, with 0 0 at the lower left. `#` starts a comment.
//     1.5 touch 0.5 0.2               a tap
//     2.0 touch 0.5 0.2 0.5 0.6 0.8   a swipe that takes 0.8 seconds
//     3.0 key Escape
// Returns false for an invalid line; `why` says which.
bool Play(std::string_view script, std::string* why = nullptr);
void Advance(float seconds); // called at the start of each frame
} // namespace SimulatedInput
