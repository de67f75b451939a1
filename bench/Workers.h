#pragma once
#include <functional>
#include <string>
#include <vector>

// Plays several games at the same time, on all cores. Each has a process and a temporary data folder of its own.
namespace Workers {
// `play` gets the number of the game, from 0, and returns its results. Returns them in this order.
std::vector<std::string> Run(int games, const std::function<std::string(int)>& play);

constexpr float frame = 1 / 60.0f; // seconds
void Step();                       // one frame; a busy machine doesn't change its result
} // namespace Workers
