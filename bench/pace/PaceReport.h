#pragma once
#include "bench/pace/SAttempt.h"
#include <vector>

// Prints for each chapter when the players reach it, with which gear, how many attempts they need, and what stops them.
namespace PaceReport {
void Print(const std::vector<std::vector<SAttempt>>& players);

// Prints for each event of the arena and each chapter how many runs are won, how far the others get, and what ends
// them.
void PrintEvents(const std::vector<std::vector<SAttempt>>& players);
} // namespace PaceReport
