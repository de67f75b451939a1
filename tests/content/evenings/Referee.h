#pragma once
#include <string>

// Knows what the finger may not: where the game stands, and whether phone and server agree on it.
namespace Referee {
bool IsFighting(); // a hero stands in a room, and nothing of the whole game lies over it
bool IsTraining(); // nothing can be won there
bool IsAtRest();   // in the main menu, with nothing under way
void Judge();      // an error for each thing on which phone and server differ
std::string Story();
} // namespace Referee
