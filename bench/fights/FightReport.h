#pragma once
#include "bench/fights/SPlayedFight.h"
#include <vector>

namespace FightReport {
// Prints the averages of each room and each fight beside those of its neighbours, and marks those that stand out. With
// `rooms`, only the fights in these rooms are listed.
void Print(const std::vector<SPlayedFight>& played, const std::vector<std::string>& rooms);

// Compares the fights of heroes who dodge with those of heroes who stand still, and marks bosses that stand out.
void PrintBosses(const std::vector<SPlayedFight>& dodging, const std::vector<SPlayedFight>& standing);
} // namespace FightReport
