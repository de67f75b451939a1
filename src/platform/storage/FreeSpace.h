#pragma once
#include <cstdint>
#include <stdexcept>

// What the game can't do without doesn't fit on the disk.
struct NoRoom : std::runtime_error {
    using std::runtime_error::runtime_error;
};

namespace Files {
int64_t FreeSpace();              // bytes that the game may still write into its data folder
void SetFreeSpace(int64_t bytes); // for tests; negative: the true one again
} // namespace Files
