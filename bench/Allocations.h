#pragma once
#include <cstddef>

// How often this thread has asked for memory so far: what a server or a driver does beside it is not its own.
namespace Allocations {
size_t Count();
}
