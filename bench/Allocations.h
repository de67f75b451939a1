#pragma once
#include <cstddef>

// Number of allocations of this thread so far; those of server and graphics driver threads don't count.
namespace Allocations {
size_t Count();
}
