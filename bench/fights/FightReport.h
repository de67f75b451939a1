#pragma once
#include "bench/fights/SPlayedFight.h"
#include <vector>

// Prints the averages of each room and each fight beside those of its neighbours, and marks those that stand out. With
// `rooms`, only the fights in these rooms are listed.
namespace FightReport {
void Print(const std::vector<SPlayedFight>& played, const std::vector<std::string>& rooms);
}
