// The name that was given to a demonstration scene: `vandrel enemies ZombieJumper`.
#pragma once
#include <string>
#include <vector>

namespace DemoArgument {
void Set(std::string name);
// The given name if it is one of these; empty if none was given. An unknown name ends the program.
std::string ChooseFrom(const std::vector<std::string>& names);
std::string Error(); // why the name was refused; empty if it was used or none was given
} // namespace DemoArgument
