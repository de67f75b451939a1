#pragma once
#include <string>
#include <vector>

class CStageAccount;

// Knows what the finger may not: where the game stands, and whether phone and server agree on it.
namespace Referee {
void OpenServer(int seed);               // the one at home; its chance repeats itself
void Invite(const CStageAccount& guest); // it knows him when he comes

bool IsFighting(); // a hero stands in a room, and nothing of the whole game lies over it
bool IsTraining(); // nothing can be won there
bool IsAtRest();   // in the main menu, with nothing under way
std::string Place();

std::vector<std::string> Differences(); // between phone and server
std::string Story();
int Megabytes(); // held by the game
} // namespace Referee
