// What somebody wants to see of a demonstration, by its name: `vandrel enemies ZombieJumper`.
#pragma once
#include <string>
#include <vector>

namespace DemoArgument {
void Set(std::string name);
// The wished one of these; empty: no wish, all of them. A name that isn't among them ends the program.
std::string ChooseFrom(const std::vector<std::string>& names);
std::string Fault(); // why it wasn't fulfilled; empty: it was, or nobody had one
} // namespace DemoArgument
