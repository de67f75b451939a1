#pragma once
#include <string>

// What a bundle server hands out: the bundles of a package, squeezed for the road. The phone unpacks them once.
namespace Downloads {
bool Make(const std::string& package, const std::string& folder); // false: something cannot be written
} // namespace Downloads
