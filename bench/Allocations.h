#pragma once
#include <cstddef>

// How often the program has asked for memory so far.
namespace Allocations {
size_t Count();
}
