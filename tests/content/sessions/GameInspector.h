#pragma once
#include "platform/core/Describe.h"
#include <string>
#include <string_view>
#include <vector>

class CMenuBase;
class CDemoAccount;

// What the player was shown last. His next evening begins with it.
struct SShown {
    DESCRIBED(SShown)
    int runs = 0;                           // that are over
    int gold = -1, silver = -1, scrap = -1; // with what an ending has promised; -1: he can't know
    int rooms = -1;                         // done in a run that can go on; -1: there is none
};

// Knows what the finger may not: where the game stands, and whether phone and server agree on it.
namespace GameInspector {
void OpenServer(int seed);              // the one at home; its chance repeats itself
void Invite(const CDemoAccount& guest); // it knows him when he comes

bool IsFighting(); // a hero stands in a room, and nothing of the whole game lies over it
bool IsTraining(); // nothing can be won there
bool IsAtRest();   // in the main menu, with nothing under way
std::string Place();

enum class EMoment { None, Fighting, Asked, Risen, Ending };
EMoment Moment(); // of a run

int Promised(const CMenuBase& ending, std::string_view card); // on it, with what boosters add
SShown Shown();
bool HasBegun();                                            // in the menu, or in the run that was cut off
std::vector<std::string> Differences(const SShown& before); // to what he finds as it begins

std::vector<std::string> Differences(); // between phone and server
std::string Story();
int Megabytes(); // held by the game
} // namespace GameInspector
