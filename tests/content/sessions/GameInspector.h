#pragma once
#include "platform/core/Describe.h"
#include <string>
#include <string_view>
#include <vector>

class CMenuBase;
class CDemoAccount;

// What the player was shown last. The next session must begin with it.
struct SShown {
    DESCRIBED(SShown)
    int runs = 0;                           // completed runs
    int gold = -1, silver = -1, scrap = -1; // including the result of a run; -1: unknown to the player
    int rooms = -1;                         // completed in a run that can be continued; -1: there is none
};

// Knows what the bot can't see: the state of the game, and whether client and server agree on it.
namespace GameInspector {
void OpenServer(int seed);                       // starts the local server with fixed random values
void CreateAccount(const CDemoAccount& account); // creates this account at the local server

bool IsFighting(); // the hero can move, and no menu covers the room
bool IsTraining(); // rewards nothing
bool IsIdle();     // in the main menu, and nothing is pending
std::string CurrentRoom();

enum class EMoment { None, Fighting, ReviveQuestion, Revived, Result };
EMoment Moment(); // of the current run

int ResultAmount(const CMenuBase& ending,
                 std::string_view card); // amount on a card of the result menu, including boosters
SShown Shown();
// the main menu is open, or the interrupted run has been resumed
bool HasStarted();
std::vector<std::string> Differences(const SShown& before); // between the last session and this one

std::vector<std::string> Differences(); // between client and server
std::string Summary();
int Megabytes(); // used by the game
} // namespace GameInspector
