#pragma once
#include "bench/pace/SAttempt.h"
#include <vector>

// Prints for each chapter when the players reach it, with which gear, how many attempts they need, and what stops them.
namespace PaceReport {
void Print(const std::vector<std::vector<SAttempt>>& players);
}
