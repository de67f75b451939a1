#pragma once
#include <string>

// Creates the files for a bundle server: the bundles of a package, compressed. The game unpacks them once.
namespace Downloads {
bool Make(const std::string& package, const std::string& folder); // false if a file can't be read or written
} // namespace Downloads
